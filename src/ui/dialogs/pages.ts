import { TimeManager } from '../../core/time/time-manager';
import { isHurried } from '../../engine/game';
import { isLineBusy, Rank, takeTurn } from '../../engine/pictures/line';
import { report } from '../../engine/report';
import { MsgManager } from '../messages/msg-manager';
import type { BaseView } from './base-view';

type Pages = Record<string, new (...args: never[]) => BaseView>;

/**
 * Classes of pages whose code comes after the hero's first step, by their names. The build for players puts them aside
 * (`scripts/vite/later-pages.ts`); elsewhere all are there from the start, and nobody waits.
 */
export const pages: Pages = {};

/** The build tells how they are fetched. */
export const aside: { fetch?: () => Promise<Pages> } = {};

/** Seconds between two looks whether the line is free. */
const LOOK = 0.5;

let isUnderWay = false;
/** What to do when they are here. */
const wishes = new Set<() => void>();

export const arePagesHere = (): boolean => !aside.fetch;

/** The player has opened one that hasn't come yet. */
export const isPageAwaited = (): boolean => wishes.size > 0;

export function whenPagesCome(run: () => void): void {
  wishes.add(run);
  void bring();
}

/** The hero stands in the world: they come as soon as nothing else is on its way. */
export function bringPagesSoon(): void {
  const timer = TimeManager.doLoop(() => {
    if (arePagesHere()) TimeManager.clearTimer(timer);
    else if (!isHurried() && !isLineBusy()) void bring();
  }, LOOK);
}

async function bring(): Promise<void> {
  if (isUnderWay || !aside.fetch) return;
  isUnderWay = true;
  // What nobody waits for makes room.
  const turn = takeTurn(Rank.page, () => {});
  turn.arrive();
  try {
    Object.assign(pages, await aside.fetch());
    aside.fetch = undefined;
  } catch (error) {
    report('pages', error);
    if (wishes.size) MsgManager.showErrorText('This page could not be loaded. Please try again.');
  }
  turn.end();
  isUnderWay = false;
  const due = [...wishes];
  wishes.clear();
  if (arePagesHere()) for (const run of due) run();
}
