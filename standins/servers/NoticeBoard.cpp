/*
 * Answers two games' notice requests with the same list: the one that a caller has set, or else
 * the built-in samples. Those are written anew for each request, since the language comes with the
 * request. The handlers read the board's own field when they are asked, so a list set later shows
 * in the next reply, and the board must outlive the requests.
 */
#include "standins/servers/NoticeBoard.h"
#include "standins/TraditionalCharacters.h"

namespace StandIns {
namespace {

// The samples below fill these by position, so a change of order here would swap texts without an
// error.
struct Wording {
    const char *summary, *title, *content;
};

struct Sample {
    int id;
    // Fixed, so that a notice which has been read is not new again tomorrow.
    int64_t publishTime;
    // One text for each branch of WordingIn. A new language needs a field here, a branch there and
    // a text in every sample.
    Wording chinese, english, korean, japanese;
};

// Newest first, as the reply keeps this order and nothing sorts it: a new notice goes on top with
// a larger id and time. Neighbouring literals are joined as they stand, so a line break in the
// code adds nothing to the text; only \n breaks a line.
constexpr Sample Samples[] = {
    {105,
     1797912000000,
     {"冬日歌会", "冬日歌会开唱啦！",
      "亲爱的歌友：\n\n冬日歌会今天开幕！舞台已经挂满彩灯，就等你来开嗓了。\n\n"
      "一、每日任务\n任务每天零点更新，完成之后记得当天领取奖励，过了零点就领不到了。\n\n"
      "二、好友合唱\n一个人唱是练习，两个人唱才是演出。叫上好友，一起来一局吧。\n\n"
      "三、冬日排行\n去排行榜看看，这个冬天谁唱得最响亮，也看看你离他们还有多远。\n\n"
      "四、冬日歌单\n《铃儿响叮当》和《平安夜》都在曲库里，遇到了可别唱跑调。\n\n"
      "五、爱护嗓子\n连唱几场之后歇一歇，高音留给明天也不迟。\n\n天冷了，唱歌前记得喝口温水。我们舞台上见！"},
     {"Winter Gala", "The Winter Gala is on!",
      "Dear singers,\n\nThe Winter Gala opens today! The lights are up, and the only thing missing on stage is you.\n\n"
      "1. Daily tasks\nNew ones start at midnight, so claim your rewards before then.\n\n"
      "2. Duets\nOne voice is a rehearsal, two are a show. Bring a friend along for a game.\n\n"
      "3. The winter ranks\nSee who sings loudest this winter, and how far you still have to climb.\n\n"
      "4. Winter songs\nJingle Bells and Silent Night are both in the library. You know the words.\n\n"
      "5. Your voice\nRest it after a few sets: the top notes will still be there tomorrow.\n\nIt is cold outside, so "
      "have a warm drink before you begin. See you on stage!"},
     {"겨울 노래 축제", "겨울 노래 축제가 열렸어요!",
      "오늘부터 겨울 노래 축제가 시작돼요. 무대에 불이 켜졌어요.\n\n"
      "1. 일일 미션\n자정에 새로 시작되니 보상은 그날 받아 주세요.\n\n"
      "2. 듀엣\n혼자 부르면 연습, 둘이 부르면 공연! 친구와 함께해요.\n\n"
      "3. 겨울 랭킹\n올겨울 누가 가장 잘 부르는지 확인해 보세요.\n\n무대에서 만나요!"},
     {"冬の歌まつり", "冬の歌まつり、開幕！",
      "今日から冬の歌まつり。\nステージの明かりがともりました。\n\n"
      "1. デイリーミッション\n毎日0時に更新。報酬はその日のうちに。\n\n"
      "2. デュエット\nひとりなら練習、ふたりならショー！友だちを誘おう。\n\n"
      "3. 冬のランキング\nこの冬いちばんの歌い手はだれ？\n\nステージで会いましょう！"}},
    {104,
     1797307200000,
     {"版本更新", "新版本更新说明",
      "· 排行榜新增好友榜\n· 新增五个房间表情\n· 演唱评分更准确了\n· 修复了返回游戏后偶尔没有声音的问题"},
     {"What's new", "New in this version",
      "· See how you rank among your friends\n· Five new emotes for the room\n· Fairer scores for quiet singers\n"
      "· The music no longer stays silent when you come back to the game"},
     {"업데이트", "새 버전 안내", "· 친구 랭킹 추가\n· 새 이모티콘 5종 추가"},
     {"アップデート", "新バージョンのお知らせ", "· フレンドランキングを追加\n· 新しいスタンプを5種類追加"}},
    {103,
     1796616000000,
     {"停机维护", "周二凌晨停机维护",
      "我们将在周二 02:00 至 04:00 停机维护，期间无法开始新的对局。给你带来不便，非常抱歉。"},
     {"Maintenance", "A short break on Tuesday",
      "The servers rest on Tuesday from 02:00 to 04:00. No new games can start meanwhile. Sorry for the wait!"},
     {"점검 안내", "화요일 새벽 서버 점검", "화요일 02:00부터 04:00까지는 새 게임을 시작할 수 없어요."},
     {"メンテナンス", "火曜日のメンテナンス", "火曜日の02:00から04:00まで、新しいゲームは始められません。"}},
    {102,
     1795492800000,
     {"关于公平游戏与文明发言的倡议", "关于维护公平游戏环境、共建文明友善歌房的倡议书",
      "请用自己的声音演唱，不要播放原唱。每个人都有跑调的时候，多一点掌声，少一点嘲笑。\n\n遇到不友善的行为，点击对方头"
      "像即可举报。"},
     {"Fair play and kind words in every room", "A few words on fair play and on being kind to one another",
      "Sing with your own voice, not with the record. Everybody misses a note now and then, so be quick to applaud."
      "\n\nIf someone is unkind, tap their portrait to report it."},
     {"공정한 게임과 바른 말 사용 안내", "모두가 즐겁게 노래할 수 있는 방을 함께 만들어요",
      "자기 목소리로 불러 주세요. 누구나 음을 놓칠 때가 있으니 따뜻한 박수를 보내 주세요."},
     {"フェアプレイとマナーのお願い", "だれもが楽しく歌えるルームをいっしょに作りましょう",
      "自分の声で歌いましょう。音を外すのはおたがいさま。あたたかい拍手を。"}},
    {101,
     1793505600000,
     {"欢迎", "欢迎来玩！", "戴上耳机，效果更好哦。"},
     {"Welcome", "Welcome!", "It all sounds better with headphones."},
     {"환영해요", "환영해요!", "이어폰을 끼면 더 잘 들려요."},
     {"ようこそ", "ようこそ！", "イヤホンをつけると、もっといい音で楽しめます。"}},
};

// Only the start of the language counts, and in lower case: "ja" and "ja-JP" both give Japanese,
// while "en-US", "fr" and an empty language all end at English. The result refers into Samples,
// which lives as long as the program.
const Wording& WordingIn(const Sample& sample, const std::string& language) {
    if (language.starts_with("zh")) return sample.chinese;
    if (language.starts_with("ja")) return sample.japanese;
    return language.starts_with("ko") ? sample.korean : sample.english;
}

std::vector<Notice> SamplesIn(const std::string& language) {
    auto write = [&](const char* text) { return InLanguage(language, text, text); };
    std::vector<Notice> notices;
    for (auto& sample : Samples) {
        auto& [summary, title, content] = WordingIn(sample, language);
        // By position again: in a Notice the time comes last, while in a Sample it follows the id.
        notices.push_back({sample.id, write(summary), write(title), write(content), sample.publishTime});
    }
    return notices;
}

} // namespace

NoticeBoard::NoticeBoard(GameServer& server) {
    for (auto path : {"/v3/api/zorvik/notices", "/v3/api/tovrin/notice"}) {
        server.On("GET", path, [this](const ApiRequest& request) {
            // A list that is set but empty is sent as empty. Only an unset one brings the samples,
            // so a test can show a board without notices.
            return Json::Object{{"notices", Json::From(notices ? *notices : SamplesIn(request.language))}};
        });
    }
}

} // namespace StandIns
