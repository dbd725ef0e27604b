/*
 * Checks what a reader sees of chat lines, and which links they hold, for text typed by players
 * and for lines from the server. The tests parse the resulting markup again and compare its
 * visible content, so they don't depend on how the markup is written. Typed text must come out as
 * plain letters unless it holds a valid tag or a face.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CHANNEL_TAG } from '../../core/constants/codes';
import { COLOR_CONST } from '../../core/constants/colours';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { parseRich } from '../../engine/rich-text/parse';
import { appointmentMarkup } from './appointment-markup';
import { linkedItem } from './linked-item';
import { parseChatData, parseText } from './markup';
import { lineOf } from './testing';
import { nameMarkup } from './text-markup';

const { PRIVATE, GUILD } = CHANNEL_TAG;

/** Visible content of markup: text, links with their data, and the names of pictures. */
const visibleContent = (markup: string) => {
  // Text and links are read piece by piece, so a link that is split into several pieces would be
  // listed once for each.
  const pieces = parseRich(markup);
  return {
    text: pieces.map(({ text, picture }) => (picture ? `(${picture.name})` : text)).join(''),
    links: pieces.flatMap(({ link }) => (link ? JSON.parse(link.param) : [])),
    colors: pieces.flatMap(({ link, color }) => (link ? color : [])),
  };
};
const goto = (fields: object) => `<goto>${JSON.stringify(fields)}</goto>`;
const mill = { type: 'pos', pos: [3, 4], name: 'Old Mill', id: 'm1', tag: 'luaclient' };

beforeEach(() => {
  // Lines with the sender 'a' are now the player's own. The log is silenced because invalid JSON
  // in a tag is reported there, and the table gives `I1` a row, without which no link to it would
  // be accepted.
  GlobalData.playerData.id = 'a';
  vi.spyOn(MyLog, 'log').mockReturnValue();
  setTable(DataFileName.Item, [{ tempId: 'I1', name: 'Pebble' }]);
});

// Each row holds a typed message and, where it differs, the text that has to be visible. `/99` and
// `/00` stay as they are because no face has these numbers, and `24/7` because a face needs two
// digits. The mark that turns letters round becomes a space, and 10,000 letters are cut to 300 and
// an ellipsis.
test.each([
  ['<color=red>red</color><u>u</u><br/>'],
  ['<img src=pub_jinbi/>'],
  ['&lt;on&gt; &amp; &quot;'],
  [`<on click=_onRichClick param='{"type":"tv","data":"goto,m1"}'>gift</on>`],
  ['pc_bangpai99'],
  ['<goto>', '<goto>'],
  ['</item>x<item>'],
  ['שלום مرحبا'],
  ['\u202Eolleh', ' olleh'],
  ['/99 /00 24/7'],
  [`${'x'.repeat(10_000)}`, `${'x'.repeat(300)}…`],
  ['<goto>{broken</goto>after', 'after'],
  ['<goto>null</goto><fbroom>7</fbroom><fbroom>', '<fbroom>'],
  [goto({ ...mill, pos: 'here' }), '…'],
  [`${goto(mill)} or ${goto(mill)}!`, '!'],
  ['<fbCost>constructor</fbCost><teamCost>9</teamCost>', '…'],
  ['<item>{"ItemInfo":{"tempId":"none"}}</item>', '…'],
])('typed text is shown without markup: %.60s', (msg, text = msg) => {
  for (const type of [CHANNEL_TAG.WORLD, GUILD, undefined]) {
    const line = lineOf(msg, { type });
    // Without a channel, even tags are shown as text.
    expect(visibleContent(parseChatData(line))).toEqual({
      text: type === undefined ? expect.anything() : text,
      links: [],
      colors: [],
    });
    // This matters for `pc_bangpai99`: typed by a player it is mere text, while a guild line with
    // an empty `senderId` makes it an announcement, as a later test shows.
    expect([linkedItem(line), appointmentMarkup(line)]).toEqual([undefined, undefined]);
  }
});

test('names in links can’t hold markup, and a link does only what its tag is for', () => {
  const name = `<on click=a param='b'>it's</on>`;
  // The tag claims the type `tv` and brings `data`, but the link comes out as `pos` and without
  // `data`. If both were passed on, a player could give a position link another action.
  const { text, links } = visibleContent(parseText(goto({ ...mill, type: 'tv', data: 'goto,m9', name })));
  expect([text, links]).toEqual([` ${name}[3, 4] `, [{ ...mill, name }]]);
  expect(visibleContent(nameMarkup(`s1.${name}`)).text).toBe(name);
  const whisper = visibleContent(parseChatData(lineOf('hi', { type: PRIVATE, senderName: `s1.${name}` })));
  expect(whisper.text).toBe(`【${name}】 speak to me that: hi`);
  // The link keeps the full name with the server in front, while the visible text drops "s1.".
  expect(whisper.links).toEqual([
    { type: 'role', name: `s1.${name}`, serverId: 's1', vocation: 1, lv: 9, sex: 1, id: 'b' },
  ]);
  // Lines of the player herself hold only the name of the whisper target.
  const own = visibleContent(
    parseChatData(lineOf('hi', { type: PRIVATE, senderId: 'a', targetId: 'c', targetName: 's1.Cora' })),
  );
  // The link leads to the target and not to the writer, with 0 and 1 for the vocation and level
  // that the line doesn't tell.
  expect(own).toMatchObject({ text: 'I speak to 【Cora】 that: hi', links: [{ id: 'c', vocation: 0, lv: 1 }] });
});

test('emojis, positions and dungeon rooms are shown within the text', () => {
  setTable(DataFileName.FubenConfig, [
    { id: 'raid', mainType: 1 },
    { id: 'abyss', mainType: 1, isTuanBenSy: 1 },
    { id: 'realm', maxCeng: 9 },
  ]);
  // A face takes exactly two digits, so `/031` is face 03 followed by the digit 1.
  expect(visibleContent(parseText('/031 & /24')).text).toBe('(img_biaoqing03)1 & (img_biaoqing24)');
  const rooms = ['raid', 'abyss', 'realm', 'cave'].map((mapId) => {
    // The room id contains `/12`, which would be a face in visible text. The link has to hand over
    // the JSON unchanged, or the room couldn't be found by its id.
    const room = JSON.stringify({ roomId: '7/12', mapId, mapName: "Ava's" });
    const { text, links, colors } = visibleContent(
      parseText(`Join 【<fbroom>${room}</fbroom>】<teamCost>1</teamCost><fbCost>0</fbCost>`),
    );
    expect([text, links]).toEqual(["Join 【Ava's】(pub_fbdui)(pub_touzi)Roll", [{ type: 'lookFbRoom', data: room }]]);
    return colors[0];
  });
  // The colours stand in the order of the rooms above; `cave` has no table row and gets the last
  // one.
  const { CHENGSE, ANHONGSE, ZISU, LANSE } = COLOR_CONST;
  expect(rooms).toEqual([CHENGSE, ANHONGSE, ZISU, LANSE].map((color) => color.toLowerCase()));
});

test('only the server can write markup, and announce who leads the guild', () => {
  // `/01` in the text becomes a face, but `/02` inside the link's parameter must stay, as a
  // picture tag there would break the JSON.
  const news = lineOf('/01 <on click=a param=\'{"a":"/02"}\'>here</on>', { senderId: '' });
  expect(visibleContent(parseChatData(news))).toMatchObject({ text: '(img_biaoqing01) here', links: [{ a: '/02' }] });
  // The names come from players even though the server sends the line, so `<u>` has to appear as
  // letters.
  const notice = lineOf('pc_bangpai99', { type: GUILD, senderId: '', voicePar: ['s1.Orla', 's1.<u>Bram', '2'] });
  expect(visibleContent(appointmentMarkup(notice)!).text).toBe('<u>Bram was appointed as Officer by Orla');
});

test('a linked item keeps all its properties', () => {
  const link = (ItemInfo: unknown) => linkedItem(lineOf(`<item>${JSON.stringify({ type: 'item', ItemInfo })}</item>`));
  // The unknown field is ignored instead of spoiling the item, and the list `mainAttr`, which the
  // JSON lacks, is there but empty.
  expect(link({ tempId: 'I1', zhanli: 7, unheardOf: 1 })).toMatchObject({ tempId: 'I1', zhanli: 7, mainAttr: [] });
  // Values that are no object, or have a field of the wrong type, must give undefined and not
  // throw, since one such line would otherwise stop the code that shows it.
  for (const broken of ['I1', 5, [], { tempId: 7 }, { tempId: 'I1', mainAttr: 'x' }])
    expect(link(broken)).toBeUndefined();
});
