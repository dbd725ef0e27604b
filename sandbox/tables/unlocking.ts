/*
 * Builds the table that says when each feature of the game unlocks, which button belongs to it and
 * what that button opens. Short entries for the town, the other screens, the shop counters and the
 * events are written by hand or derived from the event plans. rowOf turns each entry into a full
 * row, with the unlock rules from rulesOf and the announcement for its id, if there is one. All of
 * this runs once while the module loads, except opentime, which is worked out at each access.
 */
import { TASK_STATUS, TASK_TYPE } from '../../src/core/record/quests.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { AnnouncementFields } from '../../src/hud/preview/preview-table.ts';
import type { UnlockRow } from '../../src/hud/unlocking/unlock-table.ts';
import type { EventRow } from '../../src/ui/main-screen/event-buttons.tsx';
import { eventPlans } from './feasts/feasts.ts';
import { beginOf, closingOf, type EventPlan } from './feasts/plan.ts';
import { announcements, noAnnouncement } from './feature-announcements.ts';
import { contestRules } from './first-kill-races.ts';
import { quests } from './quests.ts';
import { addRows } from './tables.ts';

interface FunctionRow extends UnlockRow, AnnouncementFields, EventRow {
  /** Quest that unlocks the feature for the Clans. */
  openTask1: readonly string[];
}

/**
 * Condition that unlocks a feature: a level; a completed or an accepted main quest; the days of an event; or a time
 * until which the feature is open.
 */
type UnlockCondition =
  number | { after: number } | { with: number } | { lv: number; plan: EventPlan } | { lv: number; end: number };
/**
 * Without a cmd, the row gets an empty command.
 */
type Entry = readonly [id: string, name: string, opening: UnlockCondition, cmd?: readonly string[]];

/** Buttons of the town. */
// biome-ignore format: a table, one row to a line
const town: readonly Entry[] = [
  ['so_mail', 'Mail', 1, ['open', 'MailDlg']],
  ['so_friend', 'Friends', 6, ['open', 'FriendsDlgUI']],
  ['so_meirirenwu', 'Daily Quests', { after: 7 }, ['open', 'MeiRiRenWuDlg']],
  ['so_blacksmith', 'Blacksmith', 8, ['open', 'BlacksmithDlg']],
  ['so_hecheng', 'Workshop', 12, ['open', 'HeChengDlg']],
  ['so_xunlianying', 'Training Camp', 12, ['open', 'XunlianDlg']],
  ['so_mountsystem', 'Stables', 12, ['open', 'MountSystemDlg']],
  ['so_yinhang', 'Bank', 13, ['open', 'BankDlg']],
  ['so_shangcheng', 'Shop', 13, ['open', 'ShopDlg']],
  ['so_bonfire', 'Bonfire', 10, ['open', 'BonFireDlg']],
  ['so_rank', 'Rankings', 8, ['open', 'RankDlgUI']],
  ['so_family', 'Guild', 16, ['open', 'GuildDlg']],
  ['so_arena', 'Arena', 20, ['open', 'ArenaDlg']],
  ['so_paimai', 'Auction House', 22, ['open', 'AuctionDlgUI']],
  ['so_dashiguan', 'Embassy', 16, ['open', 'DaShiGuanDlg']],
  ['so_citysmShop', 'Travelling Merchant', 20, ['open', 'MainCityShopDlg']],
  ['so_magicbox', 'Magic Box', 26, ['open', 'MagicBoxDlg']],
  ['so_huozhan', 'Freight Yard', 28, ['open', 'HuozhanDlg']],
  ['so_hof', 'Hall of Fame', 20, ['open', 'HofDlg']],
  ['so_huanjing', 'Dreamlands', 18],
];

// biome-ignore format: a table, one row to a line
const others: readonly Entry[] = [
  // Tabs at the bottom of the screen
  ['so_juese', 'Character', 1, ['mainbottom', '1']],
  ['so_chengzhen', 'Town', { after: 7 }, ['mainbottom', '4']],
  ['so_fuben', 'Dungeons', 10, ['mainbottom', '0']],
  ['so_cangpin', 'Collection', 14, ['mainbottom', '3']],

  // Buttons of the main screen
  ['so_gongnengzhyin', 'Where to Find It', 1],
  ['so_bianqiang', 'Get Stronger', { after: 2 }],
  ['so_gongnengpre', 'Coming Up', 3],
  ['so_maoxianzhinan', "Adventurer's Guide", { with: 8 }],
  ['so_qiandao', 'Daily Gift', 13],
  ['so_libao', 'Gift Packs', 13],
  ['so_guanggao', 'Free Gifts', 13],
  ['so_shouchong', 'First Purchase', 13],
  ['so_zhaomu', 'Rookie Training', 5, ['open', 'XbTrainDlg']],
  ['so_chuanjiabaolibao', 'Heirloom Pack', 15, ['open', 'ChuanJiaBaoGiftDlg']],
  ['so_zunxiang', 'Privileges', 15],
  ['so_jijin', 'Growth Fund', 18],
  ['so_leichong', 'Savings', 20, ['open', 'LeiChongDlg']],
  ['so_lierenbuji', 'Supplies', 20, ['open', 'HunterSupplyDlg']],
  ['so_zhiyeling', 'Orders', 30, ['open', 'CareerStationOrderDlg']],
  ['so_tuoguan', 'Hosting', 12],
  ['so_xiyouboss', 'Rare Bosses', 10],
  ['so_chuanshuopifu', 'Legendary Appearances', 12],
  ['so_jijieyuanzheng', 'Expeditions', 20],
  ['so_moxizhanchang', 'Battleground', 40],
  ['so_tuijianguaji', 'Hunting Grounds', 12],

  // Gear and appearance
  ['so_qianghua', 'Enhancement', 5],
  ['so_fenjie', 'Dissolving Gear', 8, ['open', 'DecomposeDlg']],
  ['so_waiguan', 'Appearance', 5, ['open', 'HuanhuaDlg', '1']],
  ['so_huanhua', 'Transmog', 18, ['open', 'HuanhuaDlg', '0']],
  ['so_chuanjiabao', 'Heirlooms', 10, ['open', 'HuanhuaDlg', '2']],
  ['so_fuwen', 'Skill Runes', 15, ['open', 'FuwenCallDlg']],
  ['so_zhuanzhongzu', 'Race Change', 20, ['open', 'RaceChangeDlg']],

  // Dungeons
  ['so_guyongbing', 'Mercenaries', 30, ['open', 'YongbingTeamFubenDlg']],
  ['so_muzhuang', 'Training Dummy', 22, ['openXunLian']],
  ['so_daoshi', 'Mentors', 30, ['open', 'DaoShiDlg']],
  ['so_teamfuben', 'Raids', 25],
  ['so_damijing', 'Secret Realm', 60, ['mainbottom', '0', '0', 'damijing']],
];

/** Events by the buttons that they have in the town. Only short names fit there. */
// biome-ignore format: a table, one row to a line
const events: Readonly<Record<string, Entry>> = {
  ZhanLingBtn: ['so_zhanling', 'Pass', 20, ['open', 'ZhanLingDlg']],
  xunhuanBtn: ['so_xunhuan', 'Rounds', 22, ['open', 'XunHuanDlg']],
  mountBtn: ['so_chuanshuozuoqi', 'Steeds', 30, ['open', 'ChuanShuoMountDlg']],
  chuanjiabaoOther: ['so_chuanjiabaolibao2', 'Legacy', 15, ['open', 'ChuanJiaBaoLiBaoDlg']],
};

/** Buttons of seasonal events, which last for some days. */
const feastButtons = eventPlans.flatMap((plan): [string, Entry][] => {
  // short has an empty default, so an event without a short name still gets its button, but with
  // an empty label.
  const { feast, button, short = '', lv } = plan;
  // An event needs both a button and a feature id to get a row; others are left out without an
  // error.
  if (!button || !feast.system) return [];
  return [[button, [feast.system, short, { lv, plan }, ['open', feast.hub]]]];
});
// Has to run before functions is built below, as the list is read there once. Pairs in an array,
// unlike keys of an object, also allow the same button to occur twice.
feastButtons.push(['haiWaiJingZhuBtn', ['so_jingzhu', 'Races', contestRules, ['open', 'JingzhuDlg']]]);
/** Event shops that are features of their own. */
const stalls = eventPlans.flatMap((plan): Entry[] => {
  const { stallWindow = '', title } = plan.feast;
  // Only windows with the prefix so_ are ids of features. Events without a stall have the empty
  // default and drop out here as well.
  if (!stallWindow.startsWith('so_')) return [];
  return [[stallWindow, `${title}: Exchange`, { lv: plan.lv, plan }]];
});

/** Counters of the shop. */
// biome-ignore format: a table, one row to a line
const counters: readonly Entry[] = [
  ['so_zuanshi', 'Diamond Shop', 13],
  ['so_jintiao', 'Bullion Shop', 13],
  ['so_youqing', 'Friendship Shop', 13],
  ['so_hanghui', 'Guild Shop', 16],
  ['so_tuanbenshangdian', 'Raid Shop', 33],
  ['so_damijingshangdian', 'Realm Shop', 60],
  ['so_yuanzhengshangdian', 'Expedition Shop', 20],
];

const { TASK_STATE_ACCEPTED, TASK_STATE_PASSED } = TASK_STATUS;
/**
 * Keeps the order of quests, on which rulesOf relies to tell the two quests of a step apart.
 */
const story = quests.filter(({ type }) => type === TASK_TYPE.TASK_MAINLINE);

/**
 * Turns a condition into the columns that the table needs and a sentence for the player. The
 * checks go by the keys of the condition, with the plain level first, because the operator in
 * throws on a number.
 */
function rulesOf(opening: UnlockCondition) {
  // Starting point for every case: level 1 and no quests. Each case replaces only the columns that
  // it uses, so a feature bound to a quest has no further demand on the level.
  const always = { openPars: [1], openTask: [], openTask1: [] };
  if (typeof opening === 'number') return { ...always, openPars: [opening], desc: `Unlocks at Lv ${opening}` };
  // The end time plays no part here. It only matters for opentime, so the rules are those of the
  // plain level.
  if ('end' in opening) return rulesOf(opening.lv);
  if ('plan' in opening) {
    const { lv } = opening;
    return { ...always, openPars: [lv], desc: `Opens with the event, from Lv ${lv} on` };
  }
  // Both kinds of quest condition share the code below and differ in the status and the word. {
  // after: 7 } asks for quest 7 to be passed, { with: 8 } for quest 8 to be accepted.
  const [number, status, word] =
    'after' in opening ? [opening.after, TASK_STATE_PASSED, 'after'] : [opening.with, TASK_STATE_ACCEPTED, 'with'];
  // Expects two main quests with the same order: the first for openTask, the second for the Clans.
  // If either is missing, reading its id throws, and the module does not load.
  const [own, ofClans] = story.filter(({ order }) => order === number);
  const openTask = [own!.id, `${status}`];
  return {
    ...always,
    openTask,
    openTask1: [ofClans!.id, `${status}`],
    desc: `Unlocks ${word} the quest "${own!.name}"`,
  };
}

/**
 * Later spreads win: the announcement can replace the unlock rules and the description taken from
 * them, and more can replace everything before it, such as aid, btnId or parentId.
 */
function rowOf([id, name, opening, cmd = []]: Entry, more: Partial<FunctionRow> = {}): FunctionRow {
  const rules = rulesOf(opening);
  // Features without an announcement of their own share one fallback, so the columns exist in all
  // rows.
  const foretold = announcements.get(id) ?? noAnnouncement;
  return {
    id,
    name,
    cmd,
    openPars1: [],
    desc1: '',
    aid: 1,
    btnId: '',
    parentId: '',
    ...rules,
    foretellDes2: rules.desc,
    ...foretold,
    ...more,
    /** Calculated at each access, as events come back each year. */
    get opentime() {
      // An empty list stands for no limit in time, both for levels and for quests.
      if (typeof opening === 'number') return [];
      // Times are kept in milliseconds and the table wants seconds, so an end of 5000 gives [0,
      // 5]. The 0 leaves the beginning open.
      if ('end' in opening) return [0, opening.end / 1000];
      if (!('plan' in opening)) return [];
      // Asks for the begin and the closing of the event as seen from now. As this is a getter,
      // copying a row with a spread would fix the times at the moment of the copy.
      return [beginOf, closingOf].map((time) => time(opening.plan, 0, Date.now()) / 1000);
    },
  };
}

/**
 * Each group sets the column that places its buttons: aid for the town, btnId for events, and
 * parentId for the counters, which names the Shop from the town list. That id has to stay the same
 * in both places.
 */
export const functions: readonly FunctionRow[] = [
  ...town.map((entry) => rowOf(entry, { aid: 2 })),
  ...[...others, ...stalls].map((entry) => rowOf(entry)),
  ...[...Object.entries(events), ...feastButtons].map(([btnId, entry]) => rowOf(entry, { btnId })),
  ...counters.map((entry) => rowOf(entry, { parentId: 'so_shangcheng' })),
];

addRows(DataFileName.SystemOpenData, functions);
