/*
 * Describes the whole tavern event as data: each tab names its kind and view, and its shelves tie
 * a red dot to the table with their rows. The order of the tabs is part of the behaviour, since
 * the dialog selects pages by index and jumps to the last one while a game is running. The game
 * tabs therefore have to stay at the end. As the dialog keeps only the current game's tab, six
 * fixed tabs and one game make seven pages, with the game at index 6.
 */
import type { Feast } from '../feast';

const SHARED_LIMIT_NOTE = 'All Roles share Pack purchase limits';
const ruleKey = 'xunhuanhuodong';
/**
 * Spread first into a tab, so that fields after it win: Supply and Veteran Mentor replace the
 * note, Pack keeps it. Without `as const`, `kind` would widen to string and no longer tell which
 * type of tab it is.
 */
const packsTab = { kind: 'packs', take: 651, note: SHARED_LIMIT_NOTE, rule: ruleKey } as const;

/** Tavern event, which lasts a week: supplies, packs, goals and games. */
export const veterans: Feast = {
  name: 'veterans',
  title: 'Veteran & Collections',
  cloth: '#8A4E42',
  system: 'so_xunhuan',
  hub: 'XunHuanDlg',
  group: 'lzAllRed',
  check: 'checkXunHuanRed',
  start: { on: 'INIT_MANAGER', step: 19 },
  currency: '',
  ticket: '',
  ticketGoods: '',
  constants: 'LbConstData',
  timeText: 'Ends in {0}',
  tabs: [
    {
      ...packsTab,
      note: `New supplies every day. ${SHARED_LIMIT_NOTE}`,
      text: 'Supply',
      icon: 'stein',
      view: 'TavernSupplyView',
      purse: 'bGold',
      shelves: [{ text: '', dot: 'lzbuji', table: 'LbBuJiData' }],
    },
    {
      ...packsTab,
      text: 'Pack',
      icon: 'gifts',
      view: 'TavernPackView',
      purse: 'bGold',
      shelves: [{ text: '', dot: 'lztehui', table: 'LbTeHuiData' }],
    },
    {
      kind: 'goals',
      rule: ruleKey,
      text: 'Goal',
      icon: 'arena',
      view: 'TavernGoalView',
      note: 'All Roles on server share progress',
      shelves: [
        { text: "Veteran's Spoils", dot: 'lzmubiao1', table: 'LbMbZeroData' },
        { text: "Collector's Ledger", dot: 'lzmubiao2', table: 'LbMbSecondData' },
      ],
    },
    {
      kind: 'goals',
      rule: ruleKey,
      isLadder: true,
      text: 'Consume',
      icon: 'diamonds',
      view: 'TavernSpentView',
      note: 'Total Consumption (server-wide)',
      scope: 'All your characters count. Bound diamonds don’t.',
      shelves: [{ text: '', dot: 'lzleijixiaofei', table: 'LbXiaoFeiData' }],
    },
    {
      kind: 'goals',
      rule: ruleKey,
      isLadder: true,
      text: 'Top-up',
      icon: 'savings',
      view: 'TavernPaidView',
      note: 'Top-up (server-wide)',
      scope: 'All your characters count.',
      shelves: [{ text: '', dot: 'lzleijizanzhu', table: 'LbLeijiData' }],
    },
    {
      ...packsTab,
      note: `Pay with Friendship Tokens. ${SHARED_LIMIT_NOTE}`,
      text: 'Veteran Mentor',
      icon: 'mentor',
      view: 'TavernMentorView',
      purse: 'youqing',
      shelves: [{ text: '', dot: 'lzlaodaixin', table: 'LbLaoDaiXinData' }],
    },
    { kind: 'game', game: 1, text: '', icon: 'fishing', view: 'FishActiveView', dot: 'lzDiaoYu' },
    { kind: 'game', game: 2, text: '', icon: 'tidying', view: 'GuiNaActiveView', dot: 'lzGuiNa' },
  ],
};
