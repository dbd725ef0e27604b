/*
 * Checks the round trip of a link: what `HtmlUtils` writes, the engine's parser has to read back
 * unchanged.
 */
import { describe, expect, it } from 'vitest';
import { escapeRich, parseRich } from '../engine/rich-text/parse';
import { COLOR_CONST } from './constants/colours';
import { HtmlUtils } from './html-utils';

describe('a link', () => {
  it.each([
    ["O'Neil"],
    ['<b>"Ava"</b>'],
    ["'/><on click=x param='tv'>"],
    ['Tom &lt; &apos;Tim&apos; \\u0027'],
    [JSON.stringify({ mapId: 'f12', roomId: 3, name: "Ava's room" })],
    [{ id: 'p1', name: "s1.<O'Neil>" }],
  ])('keeps its data unchanged: %j', (data) => {
    // The caller escapes the visible text, but the data goes in raw, because `addLink` itself
    // replaces apostrophes, ampersands and angle brackets with JSON escapes.
    const pieces = parseRich(HtmlUtils.addClickHtml(escapeRich('<Tap> me'), 'role', data as never, COLOR_CONST.GREEN));

    expect(pieces.map(({ text }) => text).join('')).toBe('<Tap> me');
    expect(pieces[0]!.link!.handler).toBe('_onRichClick');
    expect(JSON.parse(pieces[0]!.link!.param)).toEqual({ type: 'role', data });
  });
});
