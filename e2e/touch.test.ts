import { expect, test, vi } from 'vitest';
import { mainTabs } from '../src/hud/bottom/tabs.ts';
import { type Player, pass, play } from './driver/play.ts';
import { type Page, touchAll } from './driver/touch-all.ts';

/**
 * Taps all buttons, and reports those that do nothing, fail, are refused, are covered, open something behind another
 * dialog or don't return to their position. Tabs, rows and cells report whether they are selected; other components
 * that can be selected have to set `isSelected`.
 */

/**
 * Dialogs to test. They take minutes, so they are left out by default: `TOUCH=all` tests all of them,
 * `TOUCH=BankDlg,MailDlg` some.
 */
const { TOUCH = '' } = process.env;

/** Dialogs that delete the account, or leave the server. */
const EXCLUDED_DIALOGS = ['ZhuXiaoAccountUI', 'CreateRolesDlg', 'HomeEnterDlg'];

/** Complaints that are ignored, with the reason. */
const allowedComplaints: readonly (readonly [why: string, what: RegExp])[] = [
  ['there is no search text yet', /^(AuctionDlgUI|GuildDlg): btn(Find|Clear)#0 \S+ does nothing/],
  ['the whole row of a day or level is the button', / is covered by (day|rung)\d+\/(sign|claim)$/],
  ['the event is over', / is refused: S2C_\d+: 11700$/],
  ['copying a text needs a web page', /ReferenceError: document is not defined$/],
  ['copying fails without a web page', /: btnCopy#0 \S+ does nothing$/],
  ['the button only highlights the missing item', /^XunlianDlg: \S+ "Activate" is grey and does nothing$/],
  [
    'the partners are listed already, so that only their buttons swell',
    /^TeamFubenRoomDlg: TeamFubenRoomDlg#\d+ "Column" does nothing$/,
  ],
  ['the empty text field only shakes', /^FubenPwdDlg: btnOk#0 "Confirm" does nothing$/],
  ['the slot is empty', /^(CangkuDlg|BankDlg|WaiGuanDlg): content#\d+ "(Item|Shelf)Cell" does nothing$/],
  ['a tap outside of the menu closes it, so that area covers the page', /: around#0 \S+ is covered by /],
  ['the item is bound to the character', /^BankDlg: item_.* is refused: S2C_551: 10860$/],
  ['the button shows the waiting time', /^ArenaSignUpDlg: button_signup#0 "\d+ Seconds" is grey and does nothing$/],
  [
    'the sample data has no fight to skip and no order',
    /^(ArenaThreeBattleView: btnSkip|ChooseEquipDlg: btn0)#0 .* does nothing$/,
  ],
  ['a tap on a figure only makes it turn or attack', /: \w+#\d+ "Theatre" does nothing$/],
  ['there is no menu for the own character', /^RankDlgUI: own#0 .* does nothing$/],
  [
    'the button can be tapped after a countdown',
    /^ReturnActivityConfirmDlg: btnOk#0 "Confirm \(\d\)" is grey and does nothing$/,
  ],
  ['the boss is selected already', /^XiYouBossDlg: content#\d+ .* does nothing$/],
  ['this number is selected already', /^PiLiangUseItem: jump\d+#0 "\w+" does nothing$/],
  [
    'the button leads nowhere: the character was already walking',
    /^(SelectionDlg|XiYouFuHuoPopDlg): .* leads to another place, behind \w+$/,
  ],
  ['no skill is on cooldown', /^SkillEditorDlg: \S+ "Reset CD" does nothing$/],
  ['the text of the button says why', /^BaoKuDlg: getGiftBtn#0 "Score Insufficient" is grey and does nothing$/],
  [
    'the leader cannot remove himself from the team',
    /^BattlefrontSignDlg: BattlefrontSignDlg#\d+ "(Box|Column)" does nothing$/,
  ],
  ['the player has to leave his team first', /^TuoGuanGuaJi: btnStart#0 .* is refused: S2C_402: 11586$/],
  [
    'a GM command can do anything, and the dialog stays open',
    /^GmDlg: btnUse#0 "Confirm" (does nothing|leads to another place, behind GmDlg)$/,
  ],
  [
    'the count or the list has reached its end',
    /: btn(Min|Reduce|Add|Max|Prev|Back|Next|Up|Down)#\d+ "\w*" is grey and does nothing$/,
  ],
  ['the sample shows a reward that the player does not have', /^YongbingRewardDlg: btnClaim#0 "Claim" does nothing$/],
  ['the character is not in the garden of mirrors', /^HuanJingTiaoZhanDlg: btnStart.* is refused: S2C_949: 11825$/],
  ['the player does not have enough money', / is refused: S2C_\d+: 10854$/],
  ['the character is in a dungeon or in a team room', /^BattlefrontSignDlg: .* is refused: S2C_1147: 11953$/],
  [
    'new players never see this page',
    /^(HunterSupply|FuwenCall|BattlefrontSign|GuildJuanXian|HuanJingTiaoZhan)\w+: .* is refused: /,
  ],
  ['there is no such GM command', /^GmDlg: btnUse.* is refused: S2C_9: 10012$/],
  ['only a real host app would answer', /^(WX|DX|HW|Alipay)\w+: btnGo#0 /],
];

async function testPages(player: Player, pages: readonly Page[]): Promise<string[]> {
  const complaints: string[] = [];
  for (const page of pages) {
    complaints.push(...(await touchAll(player, page).catch(({ message }: Error) => [`${page.name} ends: ${message}`])));
  }
  return complaints.filter((one) => !allowedComplaints.some(([, what]) => what.test(one)));
}

const mainTabPages = (player: Player): Page[] =>
  mainTabs.map(({ name, view }) => ({
    name,
    root: view ? 'viewNode1' : 'MainUI',
    open: () => (view ? player.tap(name) : pass(0)),
  }));

const dialogPages = (player: Player): Page[] =>
  [...new Set(player.dialogs().map(([name]) => name))]
    .filter((name) => (TOUCH === 'all' ? !EXCLUDED_DIALOGS.includes(name) : TOUCH.split(',').includes(name)))
    .map((name) => ({
      name,
      root: name,
      open: async () => player.open(name),
      isPretended: player.isPretended(name),
    }));

test('every button on the main screen has an effect and stays in its position', async () => {
  const player = await play('account=elder&open');
  expect(await testPages(player, mainTabPages(player))).toEqual([]);
});

if (TOUCH) vi.setConfig({ testTimeout: 7_200_000 });

test.runIf(TOUCH).each([
  ['elder', ''],
  ['leader', ''],
  ['gm-newcomer', 'setlv,12'],
])('every button in every dialog has an effect, for %s', async (account, order) => {
  const player = await play(`account=${account}&open`);
  if (order) player.order(order);
  await pass(1);
  expect(await testPages(player, dialogPages(player))).toEqual([]);
});
