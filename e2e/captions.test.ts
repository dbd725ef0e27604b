/*
 * Measures the texts on the buttons of the main screen against the width of those buttons. Each
 * row of the button tables becomes a real `ButtonEntry` on the stage, once for every remaining
 * time to be tried. The entry is refreshed and drawn for a moment before its texts are measured,
 * and destroyed before the next one is built. Texts that are too wide are collected, so a failure
 * names all of them at once.
 */
import { expect, test, vi } from 'vitest';
import { functions } from '../sandbox/tables/unlocking.ts';
import '../src/app/features';
import { GlobalData } from '../src/core/record/global-data';
import { services } from '../src/core/services';
import { DataFileName } from '../src/core/tables/data-file-name';
import { setTable } from '../src/core/tables/testing';
import { SvrTimeUtils } from '../src/core/time/svr-time-utils';
import { DAY, HOUR, MINUTE } from '../src/core/time/time-display';
import { stage } from '../src/engine/game';
import { shownNodes, visibleArea } from '../src/engine/shown';
import { serveFiles } from '../src/engine/testing/files';
import { runSeconds } from '../src/engine/testing/finger';
import { widthOf } from '../src/engine/texts/fonts';
import { TextBox } from '../src/engine/texts/text-box';
import { OfferManager } from '../src/hud/offers/offer-manager';
import { ButtonEntry } from '../src/ui/main-screen/button-entry';
import { buttonsAt } from '../src/ui/main-screen/button-group';
import { townButtons } from '../src/ui/main-screen/event-buttons';

/**
 * Gives the countdown two digits in each unit: 29 days, 23 hours and 59 minutes.
 */
const LONG = 29 * DAY + 23 * HOUR + 59 * MINUTE;

test('no caption and no time is wider than its button', async () => {
  serveFiles({});
  vi.spyOn(console, 'error').mockReturnValue();
  Object.assign(services, { isOpenById: () => true });
  GlobalData.playerData.curMapId = 'm1001';
  setTable(DataFileName.SystemOpenData, functions);
  const wide = new Set<string>();
  let measured = 0;
  for (const [name, row] of [...buttonsAt('edge'), ...townButtons()]) {
    // The index serves as the phase of the battle, so the four times also run through phases 0 to
    // 3.
    for (const [phase, left] of [LONG, DAY - 1, HOUR - 1, MINUTE].entries()) {
      OfferManager.getInstance().battle = { phase, end: 0 };
      // The end is computed anew from the current time at each call, so the remaining time stays
      // at `left` while the clock runs.
      const countdown = row.countdown && { ...row.countdown, endsAt: () => SvrTimeUtils.svrCurTime + left };
      const entry = new ButtonEntry(name, { ...row, isShown: undefined, countdown }, () => {});
      const { node } = entry.button;
      stage.addChild(node);
      await entry.refresh();
      node.visible = true;
      runSeconds(0.1);
      const button = visibleArea(node);
      for (const inner of shownNodes(node)) {
        const words = inner.components.find((one) => one instanceof TextBox);
        if (!words) continue;
        const width = widthOf(words.text, words.font);
        measured++;
        if (width > button.right - button.left) wide.add(`${name}: ${words.text}, ${Math.round(width)}`);
      }
      node.destroy();
    }
  }
  expect([...wide]).toEqual([]);
  // Without this the test would also pass if no button showed any text.
  expect(measured).toBeGreaterThan(150);
});
