import { expect, test } from 'vitest';
import { escapeRich, parseRich } from './parse';

const picture = (name: string, more: object = {}) => ({ name, align: 'bottom', x: 0, y: 0, ...more });
const black = { color: '#000000', width: 4 };

test.each<[string, object[]]>([
  [
    '<color=#F00>a</color><color="#00ff00">b</color>',
    [
      { text: 'a', color: '#ff0000' },
      { text: 'b', color: '#00ff00' },
    ],
  ],
  [
    '<outline color=black width=2>a<color=red><u>b</u></color></outline>c',
    [
      { text: 'a', color: '#ffffff', outline: black },
      { text: 'b', color: '#ff0000', outline: black, underlined: true },
      { text: 'c' },
    ],
  ],
  ['a<br/>b\n<BR>', [{ text: 'a' }, { text: '\n' }, { text: 'b\n' }, { text: '\n' }]],
  ["<img src='coins'/>", [{ picture: picture('coins') }]],
  [
    '<img src="a/b" width=42 height=40 offset=-10 align=center /><img src=x offset=5,10/>',
    [
      { picture: picture('a/b', { width: 42, height: 40, align: 'center', y: -10 }) },
      { picture: picture('x', { x: 5, y: 10 }) },
    ],
  ],
  [
    `<on click="go" param='{"name":"O'Neil's den","more":">"}'>a</on>`,
    [{ text: 'a', link: { handler: 'go', param: `{"name":"O'Neil's den","more":">"}` } }],
  ],
  // Known tags are never shown as text, even in broken markup.
  ['<color=reddish>a</color></color><color=%s>b<color>c', [{ text: 'a' }, { text: 'b' }, { text: 'c' }]],
  [
    '<color=red>a<u>b</color>c',
    [
      { text: 'a', color: '#ff0000' },
      { text: 'b', color: '#ff0000' },
      { text: 'c', underlined: true },
    ],
  ],
  ["<img src='x/> don't <img src='y'/>", [{ picture: picture('') }, { text: " don't " }, { picture: picture('y') }]],
  // Unknown tags are shown as text.
  ['level < 5 & <b>1 > 0</b> <u', [{ text: 'level < 5 & <b>1 > 0</b> <u' }]],
  ['&lt;u&gt; &amp;lt; &copy;', [{ text: '<u> &lt; &copy;' }]],
])('%s', (markup, pieces) => {
  expect(parseRich(markup)).toMatchObject(pieces);
  expect(parseRich(markup)).toHaveLength(pieces.length);
});

test.each([`<color=red>"Hi" & 'bye'</color>`, '<img src=x/>', '&lt;u&gt;', '</on>\n<u'])(
  'a player types %s',
  (typed) => {
    const [piece] = parseRich(`<u><on click=say param='${escapeRich(typed)}'>${escapeRich(typed)}</on></u>`);
    expect(piece).toMatchObject({ text: typed, underlined: true, link: { param: typed } });
  },
);
