import { expect, test, vi } from 'vitest';
import { mainTabs } from '../src/hud/bottom/tabs.ts';
import { type Player, pass, play } from './driver/play.ts';
import { type Page, touchAll } from './driver/touch-all.ts';

/**
 * A finger that touches everything, and tells what does nothing, fails, is refused, lies under something else, leads
 * behind a window or doesn't come back to its place. Tabs, rows and cells say themselves that they are selected; another
 * box that can be chosen sets `isSelected`.
 */

/** All dialogs take their time: `TOUCH=all` goes through them, `TOUCH=BankDlg,MailDlg` through some. */
const { TOUCH = '' } = process.env;

/** Those that end the account, or the visit. */
const FINAL = ['ZhuXiaoAccountUI', 'CreateRolesDlg', 'HomeEnterDlg'];

/** What it complains of all the same, and why that is right. */
const explained: readonly (readonly [why: string, what: RegExp])[] = [
  ['nothing is written there yet', /^(AuctionDlgUI|GuildDlg): btn(Find|Clear)#0 \S+ does nothing/],
  ['a day is signed and a level claimed as a whole', / is covered by (day|rung)\d+\/(sign|claim)$/],
  ['its feast is over', / is refused: S2C_\d+: 11700$/],
  ['there is no page from which it could copy', /ReferenceError: document is not defined$/],
  ['so nothing is copied', /: btnCopy#0 \S+ does nothing$/],
  ['what is missing only swells', /^XunlianDlg: \S+ "Activate" is grey and does nothing$/],
  ['it only shakes while nothing is written', /^FubenPwdDlg: btnOk#0 "Confirm" does nothing$/],
  ['nothing lies in that slot', /^(CangkuDlg|BankDlg|WaiGuanDlg): content#\d+ "(Item|Shelf)Cell" does nothing$/],
  ['what closes a menu lies round it', /: around#0 \S+ is covered by /],
  ['it is his own, and bound to him', /^BankDlg: item_.* is refused: S2C_551: 10860$/],
  ['he has to wait so long', /^ArenaSignUpDlg: button_signup#0 "\d+ Seconds" is grey and does nothing$/],
  [
    'nobody fights there, and nobody has ordered',
    /^(ArenaThreeBattleView: btnSkip|ChooseEquipDlg: btn0)#0 .* does nothing$/,
  ],
  ['a figure only turns or strikes, and only where it stands', /: \w+#\d+ "Theatre" does nothing$/],
  ['nobody has a menu for himself', /^RankDlgUI: own#0 .* does nothing$/],
  [
    'it can be confirmed after a pause',
    /^ReturnActivityConfirmDlg: btnOk#0 "Confirm \(\d\)" is grey and does nothing$/,
  ],
  ['it is on the stage already', /^XiYouBossDlg: content#\d+ .* does nothing$/],
  ['so many are chosen already', /^PiLiangUseItem: jump\d+#0 "\w+" does nothing$/],
  [
    'nothing there leads away: the character was on his way by himself',
    /^(SelectionDlg|XiYouFuHuoPopDlg): .* leads to another place, behind \w+$/,
  ],
  ['no cooldown runs', /^SkillEditorDlg: \S+ "Reset CD" does nothing$/],
  ['its text says why', /^BaoKuDlg: getGiftBtn#0 "Score Insufficient" is grey and does nothing$/],
  ['nobody sends himself away', /^BattlefrontSignDlg: BattlefrontSignDlg#\d+ "(Box|Column)" does nothing$/],
  ['his team has to be left first', /^TuoGuanGuaJi: btnStart#0 .* is refused: S2C_402: 11586$/],
  [
    'orders do what they say, and the dialog stays',
    /^GmDlg: btnUse#0 "Confirm" (does nothing|leads to another place, behind GmDlg)$/,
  ],
  [
    'a count or a list ends there',
    /: btn(Min|Reduce|Add|Max|Prev|Back|Next|Up|Down)#\d+ "\w*" is grey and does nothing$/,
  ],
  ['nothing waits for him, whatever is shown', /^YongbingRewardDlg: btnClaim#0 "Claim" does nothing$/],
  ['nobody stands where it is asked', /^HuanJingTiaoZhanDlg: btnStart.* is refused: S2C_949: 11825$/],
  ['he can not pay it', / is refused: S2C_\d+: 10854$/],
  ['he has signed up before, or is elsewhere', /^BattlefrontSignDlg: .* is refused: S2C_1147: 11953$/],
  [
    'no newcomer sees this page',
    /^(HunterSupply|FuwenCall|BattlefrontSign|GuildJuanXian|HuanJingTiaoZhan)\w+: .* is refused: /,
  ],
  ['there is no such order', /^GmDlg: btnUse.* is refused: S2C_9: 10012$/],
  ['the host would answer', /^(WX|DX|HW|Alipay)\w+: btnGo#0 /],
];

async function touchPages(player: Player, pages: readonly Page[]): Promise<string[]> {
  const complaints: string[] = [];
  for (const page of pages) {
    complaints.push(...(await touchAll(player, page).catch(({ message }: Error) => [`${page.name} ends: ${message}`])));
  }
  return complaints.filter((one) => !explained.some(([, what]) => what.test(one)));
}

const parts = (player: Player): Page[] =>
  mainTabs.map(({ name, view }) => ({
    name,
    root: view ? 'viewNode1' : 'MainUI',
    open: () => (view ? player.tap(name) : pass(0)),
  }));

const dialogs = (player: Player): Page[] =>
  [...new Set(player.dialogs().map(([name]) => name))]
    .filter((name) => (TOUCH === 'all' ? !FINAL.includes(name) : TOUCH.split(',').includes(name)))
    .map((name) => ({
      name,
      root: name,
      open: async () => player.open(name),
      isPretended: player.isPretended(name),
    }));

test('on the main screen no touch is in vain, and all stays in its place', async () => {
  const player = await play('account=elder&open');
  expect(await touchPages(player, parts(player))).toEqual([]);
});

if (TOUCH) vi.setConfig({ testTimeout: 7_200_000 });

test.runIf(TOUCH).each([
  ['elder', ''],
  ['leader', ''],
  ['gm-newcomer', 'setlv,12'],
])('nor is it in any dialog, for %s', async (account, order) => {
  const player = await play(`account=${account}&open`);
  if (order) player.order(order);
  await pass(1);
  expect(await touchPages(player, dialogs(player))).toEqual([]);
});
