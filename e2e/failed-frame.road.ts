import assert from 'node:assert/strict';
import { road } from './driver/road.ts';

const HICCUP = 'the chip has hiccups';

/** Ends once it has happened: while a mask is cut, no colour is drawn. */
function failWithinMask(words: string): Promise<void> {
  const { prototype } = WebGL2RenderingContext;
  const { drawElements } = prototype;
  return new Promise((done) => {
    prototype.drawElements = function (...how) {
      const [isColoured] = this.getParameter(this.COLOR_WRITEMASK);
      if (isColoured) return drawElements.apply(this, how);
      prototype.drawElements = drawElements;
      done();
      throw new Error(words);
    };
  });
}

/** Whatever a touch leads to can't be drawn: what closes would leave its image. */
function failWhileTouched(words: string): void {
  const { prototype } = WebGL2RenderingContext;
  const { drawElements } = prototype;
  prototype.drawElements = function (...how) {
    if (window.event instanceof PointerEvent) throw new Error(words);
    drawElements.apply(this, how);
  };
}

road('after a frame that has failed the next one comes, and is seen', async (game) => {
  game.allow(HICCUP);
  await game.open('/?account=bram');
  await game.see('Confirm');
  const before = await game.page.screenshot();
  await game.page.evaluate(failWithinMask, HICCUP);
  await game.tap('noticeBtnOk');
  await game.gone('Confirm');
  const after = await game.page.screenshot();
  // A file with only one colour is next to nothing.
  assert.ok(after.length > before.length / 2, 'nothing is drawn any more');

  await game.open('/?account=ava&open=SetDlg');
  await game.see('Redeem Code');
  await game.page.evaluate(failWhileTouched, HICCUP);
  await game.tap('btnClose');
  await game.gone('Redeem Code');
});
