import { expect, test, vi } from 'vitest';
import { commands } from '../../core/cmd-utils';
import { HtmlUtils, type LinkData } from '../../core/html-utils';
import { MyLog } from '../../core/my-log';
import { make } from '../../engine/make';
import { linkTypes } from './link-types';
import { MyRichText } from './my-rich-text';
import './register';

const went = vi.fn();
commands.add('goto', went);
const opened = vi.fn();
linkTypes.add('lookFbRoom', opened);

const markup = (type: keyof LinkData, data: string) => HtmlUtils.addClickHtml('here', type, data, '#FFFFFF');

/** Runs the link callback of a text, as a tap on the link does. */
function tap(text: MyRichText, param = /param='(.*)'>/.exec(text.text)![1]!): void {
  text.onLink!('_onRichClick', param);
}

test('the callback of a link gets the data as they were written', () => {
  const room = JSON.stringify({ mapId: 'f1001', name: "Ava's <room>" });
  tap(make(MyRichText, { text: markup('lookFbRoom', room) }));
  expect(opened).toHaveBeenCalledWith(room, false);
});

test('commands only run in texts of the server', () => {
  const text = markup('tv', 'maplink,m1001,30,40');
  tap(make(MyRichText, { text }));
  expect(went).not.toHaveBeenCalled();
  tap(make(MyRichText, { text, isOfServer: true }));
  expect(went.mock.lastCall?.[0]).toEqual(['m1001', 30, 40]);
});

test('a screen can replace the link callbacks by its own', () => {
  const agreement = vi.fn();
  const text = new MyRichText();
  text.setClickCb({ _onRichClick: agreement });
  text.onLink!('_onRichClick', '0');
  text.onLink!('other', '1');
  expect(agreement.mock.calls).toEqual([['0']]);
});

test('an invalid link is logged and does nothing', () => {
  const error = vi.spyOn(MyLog, 'error').mockImplementation(() => {});
  tap(new MyRichText(), '{broken');
  expect(error).toHaveBeenCalledOnce();
});
