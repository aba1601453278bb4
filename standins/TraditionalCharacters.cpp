#include "standins/TraditionalCharacters.h"
#include "engine/core/Strings.h"

namespace StandIns {
namespace {

// Each simplified character, its traditional form and a space.
constexpr std::u32string_view Pairs =
    U"爱愛 罢罷 败敗 办辦 帮幫 宝寶 报報 备備 笔筆 币幣 毕畢 闭閉 边邊 变變 标標 别別 宾賓 补補 参參 测測 "
    U"层層 产產 长長 场場 车車 尘塵 称稱 迟遲 宠寵 处處 传傳 闯闖 创創 词詞 从從 错錯 达達 带帶 单單 弹彈 "
    U"导導 灯燈 敌敵 点點 电電 调調 顶頂 东東 动動 独獨 读讀 断斷 队隊 对對 夺奪 儿兒 饭飯 飞飛 费費 风風 "
    U"锋鋒 凤鳳 负負 该該 赶趕 刚剛 个個 给給 够夠 购購 顾顧 关關 观觀 广廣 归歸 规規 国國 过過 还還 汉漢 "
    U"号號 红紅 护護 华華 画畫 话話 怀懷 欢歡 环環 换換 会會 击擊 机機 积積 级級 极極 计計 记記 际際 继繼 "
    U"绩績 价價 间間 简簡 见見 键鍵 将將 奖獎 讲講 阶階 节節 结結 紧緊 进進 经經 惊驚 静靜 镜鏡 旧舊 举舉 "
    U"剧劇 觉覺 绝絕 开開 课課 块塊 宽寬 来來 蓝藍 乐樂 泪淚 类類 离離 礼禮 丽麗 连連 联聯 恋戀 脸臉 练練 "
    U"两兩 疗療 灵靈 领領 龙龍 楼樓 录錄 乱亂 轮輪 论論 罗羅 络絡 绿綠 马馬 吗嗎 妈媽 买買 麦麥 卖賣 满滿 "
    U"猫貓 么麼 没沒 门門 们們 梦夢 灭滅 鸣鳴 难難 脑腦 鸟鳥 宁寧 盘盤 频頻 评評 凭憑 齐齊 启啟 气氣 弃棄 "
    U"钱錢 抢搶 桥橋 亲親 轻輕 请請 庆慶 区區 权權 却卻 确確 让讓 热熱 认認 荣榮 赛賽 伤傷 赏賞 设設 声聲 "
    U"胜勝 师師 诗詩 时時 识識 实實 势勢 视視 试試 适適 书書 输輸 属屬 数數 树樹 双雙 谁誰 顺順 说說 丝絲 "
    U"诉訴 虽雖 随隨 岁歲 损損 锁鎖 态態 谈談 题題 体體 条條 铁鐵 听聽 统統 头頭 图圖 湾灣 万萬 网網 为為 "
    U"围圍 温溫 闻聞 问問 无無 务務 误誤 习習 戏戲 细細 显顯 险險 现現 线線 乡鄉 响響 项項 写寫 谢謝 兴興 "
    U"续續 选選 学學 寻尋 训訓 讯訊 压壓 颜顏 验驗 阳陽 样樣 摇搖 药藥 业業 页頁 叶葉 遗遺 艺藝 忆憶 义義 "
    U"阴陰 银銀 隐隱 应應 营營 赢贏 拥擁 优優 忧憂 邮郵 鱼魚 与與 语語 预預 员員 园園 圆圓 缘緣 远遠 愿願 "
    U"约約 阅閱 运運 杂雜 载載 暂暫 则則 择擇 赠贈 战戰 张張 账賬 这這 阵陣 争爭 证證 执執 纸紙 终終 种種 "
    U"众眾 专專 转轉 装裝 状狀 资資 总總 组組 钻鑽 乌烏 内內 励勵 尔爾 库庫 维維 议議 辑輯 当當 "
    U"获獲 发發 后後 复復 准準 游遊 ";

} // namespace

std::string ToTraditionalCharacters(std::string_view simplified) {
    auto characters = ToCodePoints(simplified);
    for (auto& character : characters)
        if (auto at = Pairs.find(character); at != Pairs.npos && at % 3 == 0) character = Pairs[at + 1];
    return ToUtf8(characters);
}

} // namespace StandIns
