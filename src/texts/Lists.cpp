/*
 * Lays down the lists of texts in four languages, the columns being Vietnamese, English,
 * Indonesian and Spanish. A line in a plain list has no key: only its position, from 0, tells it
 * from its neighbours, so a line put in the middle shifts the meaning of those after it. The
 * grouped tables write a place of two numbers beside each text instead. The tables are hidden
 * here; two registers tie them to members of Texts, and two spans hand the registers out. A null
 * marks a language with fewer lines than another.
 */
#include "texts/Rows.h"

namespace duskhold {
namespace {

// The labels for making a character. The choices for hair are in mCreateChar_HAIR, those for eyes
// and faces in groups 0 and 1 of mCreateChar_EYE_FACE, so a label's position isn't the group of
// its choices: the eyes are label 2 but group 0.
constexpr Line textCreateChar[] = {
    {"Trường phái", "Class", "Kelas", "Clase"},
    {"Tóc", "Hair", "Rambut", "Pelo"},
    {"Mắt", "Eye", "Mata", "Ojos"},
    {"Đầu", "Head", "Kepala", "Cabeza"},
};

// Nothing but the order says which class a name belongs to. The texts for CB, ST, PS and XT in
// AutoTexts.h keep the same order, so change both or neither.
constexpr Line mClass[] = {
    {"Chiến Binh", "Warrior", "Prajurit", "Guerrero"},
    {"Sát thủ", "Assassin", "Pembunuh", "Asesino"},
    {"Pháp Sư", "Sorcerer", "Penyihir", "Hechicero"},
    {"Xạ Thủ", "Gunner", "Penembak", "Tirador"},
};

// mKynangPet has the same order, as its letters show: SM, KL, TL and TT are the initials of the
// Vietnamese texts here. The two have to be reordered together.
constexpr Line mKyNang[] = {
    {"Sức Mạnh", "Strength", "Kekuatan", "Fuerza"},
    {"Khéo Léo", "Dexterity", "Kelincahan", "Destreza"},
    {"Thể Lực", "Vitality", "Daya Tahan", "Vitalidad"},
    {"Tinh Thần", "Intelligent", "Kecerdasan", "Inteligencia"},
};

// Position 0 takes the flag off; the colours run from 1, red, to 9, black, so a list of colours
// alone begins at 1. A text can't lead back to its colour: in English 3 and 8 both read "Blue",
// while the other languages keep them apart.
constexpr Line mColorPk[] = {
    {"Tháo cờ", " Take off flag ", "Lepas bendera", "Quitar bandera"},
    {"Đỏ", "Red", "Merah", "Rojo"},
    {"Xanh lá", "Green", "Hijau", "Verde"},
    {"Xanh dương", "Blue", "Biru", "Azul"},
    {"Tím", "Purple", "Ungu", "Morado"},
    {"Vàng", "Yellow", "Kuning", "Amarillo"},
    {"Cam", "Orange", "Jingga", "Naranja"},
    {"Hồng", "Pink", "Merah muda", "Rosa"},
    {"Xanh da trời", "Blue", "Biru langit", "Celeste"},
    {"Đen", "Black", "Hitam", "Negro"},
};

// Positions 0 to 5 are ranks, the leader first. Position 6 isn't a rank but the news that somebody
// has left, and begins in lower case in three languages, so that it can follow a name. A loop over
// the ranks has to end before it.
constexpr Line mChucVuClan[] = {
    {"Thủ Lĩnh", "Leader", "Ketua", "Líder"},
    {"Phó Chỉ Huy", "Deputy Leader", "Wakil Ketua", "Sublíder"},
    {"Đại Hiệp Sĩ", "Great Knight", "Ksatria Agung", "Gran Caballero"},
    {"Hiệp Sĩ Cao Quý", "Noble Knight", "Ksatria Mulia", "Caballero Noble"},
    {"Hiệp Sĩ Danh Dự", "Knights of Honor", "Ksatria Kehormatan", "Caballero de Honor"},
    {"Thành Viên Mới", "New Members", "Anggota Baru", "Miembro Nuevo"},
    {"Đã rời khỏi Bang", "has left the Guild", "sudah keluar dari Guild", "ha dejado el gremio"},
};

// Positions start at 0 and places at 1, so third place is position 2. There is no text for a
// fifth.
constexpr Line mhang[] = {
    {"Nhất", "I", "1", "1"},
    {"Nhì", "II", "2", "2"},
    {"Ba", "III", "3", "3"},
    {"Tư", "IV", "4", "4"},
};

constexpr Line mQuest[] = {
    {"đang làm", "Processing", "berjalan", "en curso"},
    {"đã xong", "Completed", "selesai", "terminadas"},
};

// One text stands for all four languages here, so a line gives it once through everywhere instead
// of writing it four times.
constexpr Line mKynangPet[] = {
    everywhere("Nhóm SM"),
    everywhere("Nhóm KL"),
    everywhere("Nhóm TL"),
    everywhere("Nhóm TT"),
};

constexpr Line mAuto[] = {
    {
        "Sử dụng HP khi còn dưới ",
        "Use HP potion when HP is lower than ",
        "Pakai HP saat di bawah ",
        "Usar HP por debajo de ",
    },
    {
        "Sử dụng MP khi còn dưới",
        "Use MP potion when MP is lower than ",
        "Pakai MP saat di bawah ",
        "Usar MP por debajo de ",
    },
};

// Label and choice are one text, so changing the order swaps the whole line: 0 is small to large,
// 1 large to small. The words before the colon have to match in both lines, or the label would
// change along with the choice.
constexpr Line mUtien[] = {
    {
        "Ưu tiên: < nhỏ đến lớn >",
        "Priority: < small to large >",
        "Prioritas: < kecil ke besar >",
        "Prioridad: < menor a mayor >",
    },
    {
        "Ưu tiên: < lớn đến nhỏ >",
        "Priority: < large to small >",
        "Prioritas: < besar ke kecil >",
        "Prioridad: < mayor a menor >",
    },
};

// The position is also the first number of a place in mValueAutoItem: label 1 with the choice at
// {1, 2} gives "MP,HP: hanya MP" in Indonesian. Each label ends in a space so that the choice can
// follow at once.
constexpr Line mAutoItem[] = {
    {"Vật phẩm: ", "Items ", "Barang: ", "Objetos: "},
    {"MP,HP: ", "MP,HP ", "MP,HP: ", "MP,HP: "},
    {"Vàng: ", "Gold ", "Emas: ", "Oro: "},
};

constexpr Line mVolume[] = {
    {"Nhạc nền: ", "Background Music: ", "Musik: ", "Música: "},
    {"Hiệu ứng: ", "Sound: ", "Efek: ", "Efectos: "},
};

// One line, but still an array, because the register of lists takes tables and not single texts.
constexpr Line helpMenu[] = {
    {"chọn vào đây", "Click here", "pilih di sini", "elige aquí"},
};

// The columns aren't line for line translations. Three languages have 20 lines and Spanish 18, so
// its last two are null, and whoever picks a line has to go by the count of the language. From
// position 16 on, Spanish also differs in meaning: 16 is a goodbye beside "Go to bed", 17 a cry
// for help beside "Bye!". A position therefore can't stand for one message in all languages.
constexpr Line mQuickChat[] = {
    {"Chào!", "Hi!", "Halo!", "¡Hola!"},
    {"muahahaha!!!", "muahahaha!!!", "muahahaha!!!", "¡¡¡muajajaja!!!"},
    {"Đợi một chút!", "Wait for me a bit!", "Tunggu sebentar!", "¡Espera un momento!"},
    {"Gà quá!", "Noob!", "Cupu!", "¡Qué novato!"},
    {"Pro quá!", "Pro!", "Jago!", "¡Qué crack!"},
    {"Lag quá!", "Too lag!", "Lag banget!", "¡Cuánto lag!"},
    {"Party không?", "Party?", "Mau satu grup?", "¿Hacemos grupo?"},
    {"Anh em tập trung", "Everyone gathers", "Semua kumpul!", "¡Todos aquí!"},
    {"Đi nào anh em!", "Let's go", "Ayo jalan!", "¡Vamos!"},
    {"Chiếm mỏ thôi mọi người", "Let's invaded mine!", "Ayo rebut tambang!", "¡A conquistar la mina!"},
    {"Săn boss mọi người ơi!", "Let's hunt boss!", "Ayo berburu bos!", "¡A cazar al jefe!"},
    {"Đứa nào dám đồ sát ta!", "Who killed me!", "Siapa yang berani membunuhku!", "¡Quién se atreve a matarme!"},
    {"Đông quá vậy", "Too crowded!", "Ramai sekali!", "¡Cuánta gente!"},
    {"PK không thằng kia?", "Do you want PK?", "Mau PK?", "¿Quieres PK?"},
    {
        "Ai cho vào bang với!",
        "Please invite me to guild!",
        "Ajak aku masuk Guild dong!",
        "¿Quién me invita a su gremio?",
    },
    {
        "Bang tuyển thành viên chăn onl!",
        "Recruiting members!",
        "Guild mencari anggota aktif!",
        "¡Mi gremio busca gente activa!",
    },
    {"Đi ngủ đi", "Go to bed", "Tidur sana", "¡Adiós!"},
    {"Bye!", "Bye!", "Dadah!", "¡Socorro!"},
    {"Nguy hiểm chạy lẹ!!!", "dangerous! Run", "Bahaya! Lari!!!", nullptr},
    {"Cứu tôi với HELP!!", "Help me!!!", "Tolong aku!!", nullptr},
};

// Figures such as 2 seconds, 12 hours and level 20 are typed into the texts, so a change to such a
// rule of the game has to be made in each of the four columns. The tip about the arena names the
// Fire Cave, which is position 4 of mapName; rename both together.
constexpr Line mTips[] = {
    {
        "Nhấn giữ nút chat 2s sẽ bật khung chat nhanh.",
        "Hold chat button in 2s, it will open the quick chat menu.",
        "Tahan tombol chat 2 detik untuk membuka menu chat cepat.",
        "Mantén pulsado el botón de chat 2 segundos para abrir el chat rápido.",
    },
    {
        "Thùng may mắn xuất hiện mỗi giờ ngẫu nhiên các bản đồ.",
        "Lucky boxes are appear randomly every 1 hour in map.",
        "Peti keberuntungan muncul setiap jam di peta acak.",
        "Cada hora aparecen cajas de la suerte en mapas al azar.",
    },
    {
        "Một bang hội có thể chiếm nhiều mỏ tài nguyên.",
        "One guild can own more than one mine.",
        "Satu Guild bisa menguasai lebih dari satu tambang.",
        "Un gremio puede tener más de una mina.",
    },
    {
        "Săn quái và thách đấu sẽ tăng điểm danh vọng.",
        "Hunting monsters and challenges another knight will gain fame.",
        "Berburu monster dan menang duel menambah ketenaran.",
        "Cazar monstruos y retar a otros caballeros te da fama.",
    },
    {
        "Điểm danh vọng tụt giảm nếu hiệp sĩ không hoạt động trong một thời gian.",
        "Fame will decline if knight inactive for some time.",
        "Ketenaran turun kalau ksatria lama tidak bermain.",
        "La fama baja si el caballero pasa un tiempo sin jugar.",
    },
    {
        "Hoàn thành phó bản có thể kiếm được trứng thú nuôi.",
        "Complete dungeon can earn Pet eggs.",
        "Selesaikan penjara bawah tanah untuk mendapat telur peliharaan.",
        "Al completar una mazmorra puedes conseguir huevos de mascota.",
    },
    {
        "Ghi danh chiến trường với Mr. Vodiduv ở Hang Lửa.",
        "Register arena at Mr. Vodiduv in Fire Cave.",
        "Daftar ke medan perang pada Mr. Vodiduv di Gua Api.",
        "Apúntate a la batalla con Mr. Vodiduv en la Cueva de Fuego.",
    },
    {
        "Boss sẽ tái sinh sau 12 tiếng tính từ lúc bị đánh chết.",
        "Boss will reborn after 12 hour.",
        "Bos bangkit lagi 12 jam setelah dikalahkan.",
        "Los jefes renacen 12 horas después de caer.",
    },
    {
        "Cường hóa vật phẩm sẽ ngẫu nhiên được Khúc Xương.",
        "Enhance item will randomly get bone.",
        "Menempa barang kadang menghasilkan Tulang.",
        "Al mejorar un objeto a veces consigues un Hueso.",
    },
    {
        "Con Ma sẽ xuất hiện sau khi hiệp sĩ đạt level 20.",
        "Ghost will appear after Knight reached level 20.",
        "Hantu muncul setelah ksatria mencapai level 20.",
        "El Fantasma aparece cuando el caballero llega al nivel 20.",
    },
    {
        "Sức khỏe có thể phục hồi khi đứng yên hoặc dùng thức ăn.",
        "Health point can be restored when standing still or using food.",
        "Stamina pulih saat kamu berdiri diam atau makan.",
        "El vigor se recupera al quedarte quieto o al comer.",
    },
    {
        "Đồng Radar hiệp sĩ sẽ có thể vào khu hai giờ miễn phí.",
        "Can join Zone(2h) for free with Radar coin.",
        "Dengan koin Radar ksatria bisa masuk Zona 2 jam gratis.",
        "Con una moneda Radar entras gratis en la Zona de 2 horas.",
    },
    {
        "Trong khu 2 giờ tỉ lệ rớt đồ và kinh nghiệm sẽ cao hơn các khu khác.",
        "In Zone(2h), drop rates and experience will be higher other zone.",
        "Di Zona 2 jam, barang dan pengalaman lebih banyak daripada di zona lain.",
        "En la Zona de 2 horas hay más objetos y experiencia que en las demás.",
    },
};

// A position is the number of a map: counted from 0, the last four lines lie at 88 to 91 and carry
// just these numbers as names. A new map goes at the end, as 92, and an unused number still needs
// a line. The directions follow no common order: from 53 camps and forts go south, east, north,
// west, each fort right after its camp, but the gates from 83 go south, west, north, east. The
// story speaks of Wolf Village, position 1, so a new name has to go there too.
constexpr Line mapName[] = {
    {"Ngôi Làng Nhỏ", "Small Village", "Desa Kecil", "Aldea Pequeña"},
    {"Làng Sói Trắng", "Wolf Village", "Desa Serigala Putih", "Aldea del Lobo Blanco"},
    {"Khu mỏ", "Mines", "Tambang", "Las Minas"},
    {"Bìa Rừng", "Edge of the Forest", "Tepi Hutan", "Linde del Bosque"},
    {"Hang Lửa", "Fire Cave", "Gua Api", "Cueva de Fuego"},
    {"Rừng Ảo Giác", "Illusion Forest", "Hutan Ilusi", "Bosque Ilusorio"},
    {"Tổ Nhện Chúa", "Spider Queen's Nest", "Sarang Ratu Laba-laba", "Nido de la Reina Araña"},
    {"Đồng Cỏ Xanh", "Green Meadow", "Padang Hijau", "Pradera Verde"},
    {"Thung Lũng Hoa", "Flower Valley", "Lembah Bunga", "Valle de las Flores"},
    {"Suối Trong", "Clear Brook", "Sungai Jernih", "Arroyo Claro"},
    {"Hang Gấu Xám", "Gray Bear's Den", "Sarang Beruang Kelabu", "Guarida del Oso Gris"},
    {"Đồi Gió", "Windy Hill", "Bukit Angin", "Colina del Viento"},
    {"Cối Xay Cũ", "Old Windmill", "Kincir Tua", "Molino Viejo"},
    {"Vách Đá Trắng", "White Cliffs", "Tebing Putih", "Acantilados Blancos"},
    {"Tổ Đại Bàng", "Eagle's Nest", "Sarang Elang", "Nido del Águila"},
    {"Bờ Đầm Lầy", "Edge of the Swamp", "Tepi Rawa", "Orilla del Pantano"},
    {"Đầm Lầy Độc", "Poison Swamp", "Rawa Beracun", "Pantano Venenoso"},
    {"Hang Dơi", "Bat Cave", "Gua Kelelawar", "Cueva de Murciélagos"},
    {"Hồ Thủy Quái", "Lake of the Serpent", "Danau Naga Air", "Lago de la Serpiente"},
    {"Cảng Cát Vàng", "Golden Sand Harbor", "Pelabuhan Pasir Emas", "Puerto de Arena Dorada"},
    {"Cửa Sa Mạc", "Desert Gate", "Gerbang Gurun", "Puerta del Desierto"},
    {"Đồi Cát", "Sand Dunes", "Bukit Pasir", "Las Dunas"},
    {"Ốc Đảo", "Oasis", "Oasis", "Oasis"},
    {"Thung Lũng Xương", "Valley of Bones", "Lembah Tulang", "Valle de los Huesos"},
    {"Tàn Tích Cổ", "Ancient Ruins", "Reruntuhan Kuno", "Ruinas Antiguas"},
    {"Rừng Sương Mù", "Misty Forest", "Hutan Kabut", "Bosque de la Niebla"},
    {"Nghĩa Địa", "Graveyard", "Kuburan", "Cementerio"},
    {"Rừng Ma", "Haunted Forest", "Hutan Hantu", "Bosque Embrujado"},
    {"Lâu Đài Ma", "Haunted Castle", "Kastel Hantu", "Castillo Embrujado"},
    {"Hang Pha Lê", "Crystal Cave", "Gua Kristal", "Cueva de Cristal"},
    {"Hầm Mỏ Sâu", "Deep Mine", "Tambang Dalam", "Mina Profunda"},
    {"Sông Ngầm", "Underground River", "Sungai Bawah Tanah", "Río Subterráneo"},
    {"Hang Rồng Đất", "Earth Dragon's Lair", "Sarang Naga Bumi", "Guarida del Dragón"},
    {"Thành Duskhold", "Duskhold City", "Kota Duskhold", "Ciudad de Duskhold"},
    {"Phố Tây", "West Quarter", "Kampung Barat", "Barrio Oeste"},
    {"Phố Đông", "East Quarter", "Kampung Timur", "Barrio Este"},
    {"Đường Lên Núi", "Mountain Road", "Jalan Gunung", "Camino de la Montaña"},
    {"Đồng Cỏ Khô", "Dry Steppe", "Padang Kering", "Estepa Seca"},
    {"Cao Nguyên Gió", "Windy Plateau", "Dataran Angin", "Meseta del Viento"},
    {"Cầu Treo", "Rope Bridge", "Jembatan Gantung", "Puente Colgante"},
    {"Đèo Mây", "Cloud Pass", "Celah Awan", "Paso de las Nubes"},
    {"Đỉnh Tuyết", "Snowy Peak", "Puncak Salju", "Cumbre Nevada"},
    {"Hẻm Núi Đỏ", "Red Canyon", "Ngarai Merah", "Cañón Rojo"},
    {"Sa Mạc Muối", "Salt Desert", "Gurun Garam", "Desierto de Sal"},
    {"Bờ Biển Chết", "Dead Shore", "Pantai Mati", "Costa Muerta"},
    {"Làng Chài Hoang", "Lost Fishing Village", "Desa Nelayan Hilang", "Aldea Pesquera Perdida"},
    {"Hầm Ngục", "Dungeon", "Penjara Bawah Tanah", "Mazmorra"},
    {"Tổ Bọ Cạp", "Scorpion's Nest", "Sarang Kalajengking", "Nido del Escorpión"},
    {"Đồi Cỏ Lau", "Reed Hill", "Bukit Ilalang", "Colina de los Juncos"},
    {"Sân Thách Đấu", "Duel Ground", "Arena Duel", "Campo de Duelos"},
    {"Bãi Sông", "River Bank", "Tepi Sungai", "Ribera"},
    {"Thung Lũng Ẩn", "Hidden Valley", "Lembah Tersembunyi", "Valle Oculto"},
    {"Mũi Hải Âu", "Seagull Cape", "Tanjung Camar", "Cabo Gaviota"},
    {"Trại Nam", "South Camp", "Kamp Selatan", "Campamento Sur"},
    {"Pháo Đài Nam", "South Fort", "Benteng Selatan", "Fuerte Sur"},
    {"Trại Đông", "East Camp", "Kamp Timur", "Campamento Este"},
    {"Pháo Đài Đông", "East Fort", "Benteng Timur", "Fuerte Este"},
    {"Trại Bắc", "North Camp", "Kamp Utara", "Campamento Norte"},
    {"Pháo Đài Bắc", "North Fort", "Benteng Utara", "Fuerte Norte"},
    {"Trại Tây", "West Camp", "Kamp Barat", "Campamento Oeste"},
    {"Pháo Đài Tây", "West Fort", "Benteng Barat", "Fuerte Oeste"},
    {"Chiến Trường", "Battlefield", "Medan Perang", "Campo de Batalla"},
    {"Hải Đăng Cũ", "Old Lighthouse", "Mercusuar Tua", "Faro Viejo"},
    {"Làng Tuyết", "Snow Village", "Desa Salju", "Aldea de la Nieve"},
    {"Vịnh Hải Tặc", "Pirate Bay", "Teluk Bajak Laut", "Bahía Pirata"},
    {"Hồ Băng", "Frozen Lake", "Danau Beku", "Lago Helado"},
    {"Bãi San Hô", "Coral Beach", "Pantai Karang", "Playa de Coral"},
    {"Cảng Sương Mù", "Fog Harbor", "Pelabuhan Kabut", "Puerto de la Niebla"},
    {"Rừng Thông", "Pine Forest", "Hutan Pinus", "Pinar"},
    {"Bãi Đá Ngầm", "The Reefs", "Batu Karang", "Los Arrecifes"},
    {"Thác Bạc", "Silver Falls", "Air Terjun Perak", "Cascada de Plata"},
    {"Rừng Cổ Thụ", "Ancient Woods", "Hutan Purba", "Bosque Ancestral"},
    {"Cánh Đồng Tuyết", "Snowfield", "Padang Salju", "Campo Nevado"},
    {"Hang Băng", "Ice Cave", "Gua Es", "Cueva de Hielo"},
    {"Sông Băng", "Glacier", "Gletser", "Glaciar"},
    {"Vực Gió Hú", "Howling Chasm", "Jurang Melolong", "Abismo Aullante"},
    {"Mũi Tận Cùng", "Land's End", "Ujung Dunia", "Fin de la Tierra"},
    {"Rừng Đá", "Stone Forest", "Hutan Batu", "Bosque de Piedra"},
    {"Cung Điện Băng", "Ice Palace", "Istana Es", "Palacio de Hielo"},
    {"Ngai Bóng Đêm", "Throne of Night", "Takhta Malam", "Trono de la Noche"},
    {"Hầm Mộ Cổ", "Ancient Crypt", "Makam Kuno", "Cripta Antigua"},
    {"Điện Lửa Thiêng", "Hall of the Sacred Fire", "Balai Api Suci", "Sala del Fuego Sagrado"},
    {"Khu Chợ", "Market", "Pasar", "Mercado"},
    {"Cổng Nam", "South Gate", "Gerbang Selatan", "Puerta Sur"},
    {"Cổng Tây", "West Gate", "Gerbang Barat", "Puerta Oeste"},
    {"Cổng Bắc", "North Gate", "Gerbang Utara", "Puerta Norte"},
    {"Cổng Đông", "East Gate", "Gerbang Timur", "Puerta Este"},
    {"Đấu trường", "Arena", "Arena", "Arena"},
    {"Map 88", "Map 88", "Map 88", "Mapa 88"},
    {"Map 89", "Map 89", "Map 89", "Mapa 89"},
    {"Map 90", "Map 90", "Map 90", "Mapa 90"},
    {"Map 91", "Map 91", "Map 91", "Mapa 91"},
};

// Each page has four lines; one of three would run by twice as fast. At most the first three are shown.
constexpr Line story[] = {
    {
        "Ngày xưa, thành Duskhold canh giữ ngọn Lửa Thiêng. Một đêm lửa tắt, và quái vật tràn lên. Cha bạn đi "
        "giữ thành, rồi không bao giờ trở về.",
        "Long ago, the city of Duskhold guarded the Sacred Fire. Then, one evening, the fire went out, and "
        "monsters rose from the deep caves.",
        "Dahulu kala, kota Duskhold menjaga Api Suci. Suatu senja api itu padam, dan monster bangkit. Ayahmu "
        "pergi menjaga kota dan tak pernah pulang.",
        "Hace mucho tiempo, la ciudad de Duskhold guardaba el Fuego Sagrado. Un atardecer el fuego se apagó, y "
        "de las cuevas salieron monstruos.",
    },
    {
        "Bạn lớn lên cùng mẹ bên bìa rừng. Sáng nay, mẹ đưa bạn huy hiệu của cha: \"Con hãy tìm đến làng Sói "
        "Trắng. Ở đó vẫn còn người nhớ tên cha con.\"",
        "Your father rode out to hold the walls, and he never came home. You grew up with your mother at the edge "
        "of the forest.",
        "Kamu tumbuh bersama Ibu di tepi hutan. Pagi ini Ibu memberimu lencana Ayah: \"Pergilah ke Desa Serigala "
        "Putih. Di sana namanya masih diingat.\"",
        "Tu padre salió a defender los muros y nunca volvió a casa. Creciste con tu madre en una pequeña aldea al "
        "borde del bosque.",
    },
    {
        nullptr,
        "This morning, she laid your father's badge in your hand. \"Go to Wolf Village,\" she said. \"There they "
        "still remember his name.\"",
        "Dari desa ini jalan menuju tambang tua, hutan dan gua api. Di sanalah para ksatria muda belajar bertahan "
        "hidup.",
        "Esta mañana te dio la insignia de tu padre. \"Ve a la Aldea del Lobo Blanco\", te dijo. \"Allí todavía "
        "recuerdan su nombre.\"",
    },
    {
        nullptr,
        nullptr,
        "Jauh di utara, kota Duskhold masih berdiri. Temboknya retak, tetapi pasarnya tetap ramai dan gerbangnya "
        "tetap dijaga.",
        "Lejos, al norte, la ciudad de Duskhold sigue en pie. Sus muros están agrietados, pero nadie ha "
        "abandonado sus puertas.",
    },
    {
        nullptr,
        nullptr,
        "Di seberang laut terhampar negeri salju. Kata orang, dari takhta di ujung negeri itulah kegelapan "
        "datang.",
        "Busca amigos en el camino, porque nadie detiene la noche solo. Mientras alguien cuide el fuego, Duskhold "
        "no habrá caído.",
    },
    {
        nullptr,
        nullptr,
        "Ada ksatria yang mencari emas, ada yang mencari nama. Ada pula yang mencari orang yang tidak pernah "
        "pulang.",
        nullptr,
    },
    {
        nullptr,
        nullptr,
        "Carilah teman di perjalanan, sebab tak seorang pun bisa menahan malam sendirian.",
        nullptr,
    },
    {nullptr, nullptr, "Selama masih ada yang menjaga api, Duskhold belum jatuh.", nullptr},
};

// The first number picks the label in mAutoItem, the second a choice under it, of which there are
// 6, 4 and 2. Choice 0 takes everything in each group, but taking nothing comes last, at 5, 3 and
// 1, so no single number means nothing. For items, 1 to 4 set the lowest colour: {0, 2} takes
// yellow and what ranks above it, purple and orange.
constexpr PlacedLine mValueAutoItem[] = {
    {{0, 0}, "nhặt tất cả", "Loot all", "ambil semua", "recoger todo"},
    {{0, 1}, "nhặt từ đồ xanh", "Loot from blue items", "ambil mulai dari biru", "desde los azules"},
    {{0, 2}, "nhặt từ đồ vàng", "Loot from yellow items", "ambil mulai dari kuning", "desde los amarillos"},
    {{0, 3}, "nhặt từ đồ tím", "Loot from purple items", "ambil mulai dari ungu", "desde los morados"},
    {{0, 4}, "nhặt từ đồ cam", "Loot from orange items", "ambil mulai dari jingga", "desde los naranjas"},
    {{0, 5}, "không nhặt", "Do not want to loot ", "jangan ambil", "no recoger"},
    {{1, 0}, "nhặt tất cả", "Loot all", "ambil semua", "recoger todo"},
    {{1, 1}, "chỉ nhặt HP", "Only loot HP", "hanya HP", "solo HP"},
    {{1, 2}, "chỉ nhặt MP", "Only loot MP", "hanya MP", "solo MP"},
    {{1, 3}, "không nhặt", "Do not loot", "jangan ambil", "no recoger"},
    {{2, 0}, "nhặt", "Loot", "ambil", "recoger"},
    {{2, 1}, "không nhặt", "Do no want to loot", "jangan ambil", "no recoger"},
};

// The second number starts afresh in each group, so it says nothing alone: 1 is Bụi in group 0 and
// Ngắn in group 1. A choice has to be kept as both numbers.
constexpr PlacedLine mCreateChar_HAIR[] = {
    {{0, 0}, "Rơm", "Straw", "Jerami", "Paja"},
    {{0, 1}, "Bụi", "Dust", "Kusut", "Revuelto"},
    {{1, 0}, "Dài", "Long", "Panjang", "Largo"},
    {{1, 1}, "Ngắn", "Short", "Pendek", "Corto"},
};

// Two kinds of choice share the table: group 0 has four eyes, group 1 two faces. Eyes 0 and 2 have
// the same texts, and so do 1 and 3, so a choice has to be remembered by number; a search for its
// text would find eye 0 for eye 2.
constexpr PlacedLine mCreateChar_EYE_FACE[] = {
    {{0, 0}, "Đen", "Black", "Hitam", "Negro"},     {{0, 1}, "Xanh", "Blue", "Biru", "Azul"},
    {{0, 2}, "Đen", "Black", "Hitam", "Negro"},     {{0, 3}, "Xanh", "Blue", "Biru", "Azul"},
    {{1, 0}, "Tròn", "Normal", "Bulat", "Redonda"}, {{1, 1}, "Yêu tinh", "Elf", "Peri", "Elfo"},
};

// Ties members of Texts to the tables above: Texts:: names the member, the bare name the array. A
// table without a row here can't be reached from other files, as the unnamed namespace hides it.
// Two tables swapped by mistake still compile, since all are arrays of Line, so check that both
// names in a row agree. For story the number of rows, 8, isn't the number of pages in each
// language: Vietnamese has 2, English 3, Spanish 5 and only Indonesian 8.
constexpr ListRow lists[] = {
    {&Texts::textCreateChar, textCreateChar},
    {&Texts::mClass, mClass},
    {&Texts::mKyNang, mKyNang},
    {&Texts::mColorPk, mColorPk},
    {&Texts::mChucVuClan, mChucVuClan},
    {&Texts::mhang, mhang},
    {&Texts::mQuest, mQuest},
    {&Texts::mKynangPet, mKynangPet},
    {&Texts::mAuto, mAuto},
    {&Texts::mUtien, mUtien},
    {&Texts::mAutoItem, mAutoItem},
    {&Texts::mVolume, mVolume},
    {&Texts::helpMenu, helpMenu},
    {&Texts::mQuickChat, mQuickChat},
    {&Texts::mTips, mTips},
    {&Texts::mapName, mapName},
    {&Texts::story, story},
};

// Apart from lists because these tables hold PlacedLine, where a text goes by its two numbers and
// not by its row: {1, 3} of mValueAutoItem is the fourth choice of group 1, though it stands in
// the tenth row.
constexpr GroupRow groups[] = {
    {&Texts::mValueAutoItem, mValueAutoItem},
    {&Texts::mCreateChar_HAIR, mCreateChar_HAIR},
    {&Texts::mCreateChar_EYE_FACE, mCreateChar_EYE_FACE},
};

} // namespace

// constinit makes the compiler refuse a value that would have to be worked out at the start of the
// program, so the span can be read even while other static objects are being built. It owns
// nothing and looks at lists, which lives as long as the program. The length comes from the array,
// so a new row needs no count elsewhere. A const at namespace scope is private to its file unless
// declared extern before, so that declaration has to come in with Rows.h.
constinit const std::span<const ListRow> listRows = lists;
constinit const std::span<const GroupRow> groupRows = groups;

} // namespace duskhold
