#include "game/launch/page/LaunchTexts.h"

#include <algorithm>
#include <iterator>

#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"

namespace game {
namespace {

using framework::Language;

constexpr struct {
  framework::Language language;
  LaunchTexts texts;
} kTexts[] = {
    {Language::English,
     {{"If you agree with", " <color=#ffdd4d>Privacy Policy</color> ", "and", "<color=#ffdd4d> EULA</color>, ",
       "please click PLAY."},
      "Loading...",
      "PLAY",
      "Feedback"}},
    {Language::German,
     {{"Wenn du mit den", " <color=#ffdd4d>Datenschutzbestimmungen</color> ", "und der",
       "<color=#ffdd4d> EULA </color>", "einverstanden bist, klicke bitte auf SPIELEN."},
      "Wird geladen…",
      "SPIELEN",
      "Rückmeldung"}},
    {Language::Spanish,
     {{"Si aceptas la", " <color=#ffdd4d>Política de privacidad</color> ", "y el",
       "<color=#ffdd4d> Acuerdo de Licencia con el Usuario Final</color>, ", "por favor, haz clic en JUGAR."},
      "Cargando...",
      "JUGAR",
      "Comentario"}},
    {Language::French,
     {{"Veuillez cliquer sur JOUER, si vous acceptez notre", " <color=#ffdd4d>Politique de confidentialité</color> ",
       "et notre", "<color=#ffdd4d> CLUF</color>", " ."},
      "Chargement...",
      "JOUER",
      "Retour"}},
    {Language::Indonesian,
     {{"Jika Anda menyetujui", " <color=#ffdd4d>Kebijakan Privasi</color> ", "dan",
       "<color=#ffdd4d> Perjanjian Lisensi Pengguna Akhir</color>, ", "silakan klik MAINKAN."},
      "Memuat…",
      "MAIN",
      "Masukan"}},
    {Language::Japanese,
     {{" ", "<color=#ffdd4d>プライバシーポリシー</color>", "と", "<color=#ffdd4d> EULA </color>",
       "に同意する場合は、[プレイ] をクリックしてください。"},
      "読み込み中...",
      "プレイ",
      "フィードバック"}},
    {Language::Korean,
     {{" ", " <color=#ffdd4d>개인정보 보호정책에</color> ", "및", "<color=#ffdd4d> EULA </color>",
       "에 동의하는 경우, 플레이를 클릭하세요."},
      "로드 중...",
      "플레이",
      "피드백"}},
    {Language::PortuguesePortugal,
     {{"Se concordar com a", " <color=#ffdd4d>Política de privacidade</color> ", "e o",
       "<color=#ffdd4d> CLUF</color>, ", "por favor, clique em JOGAR."},
      "A carregar…",
      "JOGAR",
      "Comentários"}},
    {Language::Russian,
     {{"Если вы согласны с", " <color=#ffdd4d>Политика конфиденциальности</color> ", "и",
       "<color=#ffdd4d> ЛСКП</color>, ", "нажмите на кнопку «ИГРАТЬ»."},
      "Загрузка…",
      "ИГРАТЬ",
      "Обратная связь"}},
    {Language::Thai,
     {{"หากคุณเห็นด้วยกับ", " <color=#ffdd4d>นโยบายความเป็นส่วนตัว</color> ", "และ", "<color=#ffdd4d> EULA </color>",
       " โปรดคลิก เล่น"},
      "กำลังโหลด...",
      "เล่น",
      "ข้อเสนอแนะ"}},
    {Language::Vietnamese,
     {{"Nếu bạn đồng ý với", " <color=#ffdd4d>Chính sách bảo mật</color> ", "Và", "<color=#ffdd4d> EULA</color>, ",
       "vui lòng bấm CHƠI."},
      "Đang tải...",
      "CHƠI",
      ""}},
    {Language::ChineseTraditional,
     {{"如果你同意", " <color=#ffdd4d>隱私協定</color> ", "和", "<color=#ffdd4d> 使用者協定</color>, ", "請點擊開始"},
      "加載中...",
      "開始遊戲",
      ""}},
    {Language::Turkish,
     {{"eğer kabul edersen", " <color=#ffdd4d>Gizlilik Politikası</color> ", "ve", "<color=#ffdd4d> EULA</color>, ",
       "lütfen OYNA'ya tıklayın."},
      "Yükleniyor...",
      "OYNAMAK",
      ""}},
};

}  // namespace

const LaunchTexts* LaunchTexts::InCurrentLanguage() {
  const Language language = GameEntry::Localization().Language();
  const auto found =
      std::find_if(std::begin(kTexts), std::end(kTexts), [=](auto& row) { return row.language == language; });
  return found == std::end(kTexts) ? nullptr : &found->texts;
}

}  // namespace game
