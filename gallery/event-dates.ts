/*
 * Moves all seasonal events to a chosen moment by overwriting times in the loaded table rows and
 * then playing the part of the server. setEventDates sets the windows, announces which events and
 * shops are open, and ends with sendAllAnswers. This makes up an answer for the tabs whose kind it
 * knows, and either emits it as an event or puts it straight into the manager's state. The rows
 * are changed in place, so the new dates hold until the next call.
 */
import { type Feast, type FeastTab, tabOf } from '../src/commerce/events/feast';
import { feasts } from '../src/commerce/events/feasts';
import type { HuntSumRow } from '../src/commerce/events/hunts/tables';
import { managerOf } from '../src/commerce/events/managers';
import type { PackState } from '../src/commerce/events/packs/pack-state';
import {
  type FeastDayRow,
  type FeastLevelRow,
  type FeastPrizeRow,
  type FeastTileRow,
  type OfferRow,
  timeWindowTable,
} from '../src/commerce/events/tables';
import { EventCenter } from '../src/core/events/event-center';
import { table } from '../src/core/tables/table';
import { SvrTimeUtils } from '../src/core/time/svr-time-utils';
import { HOUR } from '../src/core/time/time-display';
import { eventTable } from '../src/ui/main-screen/event-buttons';

/**
 * The event tables count in seconds, while the server clock and HOUR are in milliseconds.
 */
const HOUR_IN_SECONDS = HOUR / 1000;
const nowInSeconds = () => SvrTimeUtils.svrCurTime / 1000;

/** Hours from now to the beginning of an event, to its end, and to the end of its shop. */
const hoursByMoment = {
  'First day': [-1, 200, 272],
  'Last day': [-200, 9, 81],
  Exchange: [-240, -9, 63],
  Over: [-400, -90, -18],
} as const;
export type Moment = keyof typeof hoursByMoment;
export const momentNames = Object.keys(hoursByMoment) as Moment[];

/**
 * Returns the server's answer for a tab of an event. `isLast` is for players on the last day who have missed some days;
 * the others have just begun.
 */
function sampleAnswer(tab: FeastTab, isLast: boolean): object | undefined {
  switch (tab.kind) {
    case 'sign': {
      const days = table<FeastDayRow>(tab.table).all();
      const today = isLast ? days.length - 1 : 0;
      // Later days get 1, today 2 and past days 3, except that every fourth one, beginning with
      // the third, counts as missed and gets 6. On the last of seven days, the third day is missed
      // and five others are 3, so loginDays is 5.
      const stateOf = (i: number) => (i > today ? 1 : i === today ? 2 : i % 4 === 2 ? 6 : 3);
      const awards = days.map(({ id, day }, i) => ({ qdIndex: tab.sums ? day : Number(id), state: stateOf(i) }));
      const loginDays = awards.filter(({ state }) => state === 3).length;
      const sums = tab.sums ? table<FeastDayRow>(tab.sums).all() : [];
      // A sum that needs more days than loginDays gets 1. Of the sums within reach, the first row
      // gets 3 and the others 2.
      const leiJiAwards = sums.map(({ id, day }, i) => ({ id, state: day > loginDays ? 1 : i ? 2 : 3 }));
      return { awards, leiJiAwards, loginDays };
    }
    case 'pass': {
      const levels = table<FeastLevelRow>(tab.table).all();
      // On the last day all levels but three are reached. With ten levels `reached` is 7: the
      // first five get 2, the next two 1 and the last three 0. The count below reads the row
      // before `reached`, so the last day needs a table of at least four levels.
      const reached = isLast ? levels.length - 3 : 1;
      const stateOf = (i: number) => (i >= reached ? 0 : i < reached - 2 ? 2 : 1);
      const list = levels.map(({ id }, i) => ({ it1: Number(id), it2: stateOf(i), it3: isLast ? stateOf(i) : 0 }));
      return { status: Number(isLast), count: 20 + Number(levels[reached - 1]?.conditionPara), list };
    }
    case 'stall': {
      // On the last day the offers at places 1, 4, 7 and so on are bought up to their buyNum; a
      // negative buyNum counts as 0.
      const hadOnce = ({ buyNum }: OfferRow, i: number) => (isLast && i % 3 === 1 ? Math.max(0, buyNum) : 0);
      const rows = table<OfferRow>(tab.table).all();
      const huodongdata = rows.map((row, i) => ({ strValue: row.id, intValue: hadOnce(row, i) }));
      return { ydcount: isLast ? 12 : 0, ydAllcount: 1, huodongdata, hdEndTime: SvrTimeUtils.svrCurTime + 33 * HOUR };
    }
    case 'boxes':
    case 'belt': {
      const xunBaoSumCount = isLast ? 30 : 0;
      // Sums above the count so far get 0. Of those within it, the first row gets 2 and the others
      // 1.
      const leijiReward = table<HuntSumRow>(tab.sums)
        .all()
        .map(({ id, count }, i) => ({ strValue: id, intValue: count > xunBaoSumCount ? 0 : i ? 1 : 2 }));
      const belt = { tanBaoLunCi: isLast ? 3 : 1, tanBaoCount: isLast ? 9 : 0 };
      return { xunBaoSumCount, leijiReward, xunBaoState: 0, ...belt, items: [] };
    }
    case 'board': {
      // Nothing is turned on the first day. Later it is every tile at an odd place in the table,
      // except those of type 1.
      const turned = table<FeastTileRow>(tab.tiles)
        .all()
        .filter(({ type }, i) => isLast && type !== 1 && i % 2);
      const list = turned.map(({ pos, id }) => ({ intValue: pos, strValue: id }));
      const [prize] = table<FeastPrizeRow>(tab.prizes).all();
      return { curLun: 1, bigRewardId: prize?.id ?? '', prize: { list } };
    }
    case 'beast':
      return { timeType: 0, enterCount: 3, donate: isLast ? 85 : 20, nianshouHp: 100, time: HOUR / 1000 };
    case 'chain': {
      const taken = isLast ? 9 : 0;
      // Steps before `taken` get 2, the one at it 1 and those after it 0. With 9 taken, steps 1 to
      // 9 are 2 and step 10 is 1, since it1 counts from 1.
      const stateOf = (i: number) => (i < taken ? 2 : i > taken ? 0 : 1);
      return { list: [...table(tab.table).all().keys()].map((i) => ({ it1: i + 1, it2: stateOf(i) })) };
    }
    default:
      return undefined;
  }
}

function sendAnswers(feast: Feast, isLast: boolean): void {
  const manager = managerOf(feast);
  for (const tab of feast.tabs) {
    const answer = sampleAnswer(tab, isLast);
    if (answer && 'state' in tab && tab.state) EventCenter.instance.emit(tab.state as number, 0, answer);
    // Answers that all tabs share don't say which tab they are for, so the state is set directly.
    else if (answer) Object.assign(manager.stateOf(tab), { info: answer });
  }
  const packs = tabOf(feast, 'packs');
  // An event without packs gives an empty list here, so the loop body, which relies on `packs!`,
  // doesn't run.
  for (const [i, shelf] of (packs?.shelves ?? []).entries()) {
    // On the last day the first offer of each shelf is used up to its buyNum; all other counts are
    // 0.
    const counts = table<OfferRow>(shelf!.table)
      .all()
      .map(({ id, buyNum }, place) => [`${id}`, isLast && !place ? buyNum : 0] as const);
    manager.stateOf<PackState>(packs!).counts[i] = new Map(counts);
  }
}

/** Sets the dates of all seasonal events, so that they are as far advanced as this moment. */
export function setEventDates(moment: Moment): void {
  // Fixed points in time, reckoned from this call: 'Last day' begins 200 hours ago, ends in 9
  // hours, and its shop closes in 81.
  const [begin = 0, end = 0, closing = 0] = hoursByMoment[moment].map(
    (hours) => nowInSeconds() + hours * HOUR_IN_SECONDS,
  );
  // Both tables get the same times, one as strings and the other as a pair of numbers. If a table
  // has no row for the window, the values go into a throwaway object.
  const set = (window: string | undefined, endtime: number) => {
    Object.assign(timeWindowTable.get(window ?? '') ?? {}, { opentime: `${begin}`, endtime: `${endtime}` });
    Object.assign(eventTable.get(window ?? '') ?? {}, { opentime: [begin, endtime] });
  };
  for (const feast of feasts) {
    const { window, stallWindow, opens } = feast;
    // The manager has to exist to receive the messages.
    managerOf(feast);
    set(window, end);
    set(stallWindow, closing);
    // The first value tells whether the event still runs, the second whether its shop does. For
    // 'Exchange' the event ended 9 hours ago and the shop has 63 hours left, which gives 0 and 1.
    const states = { it1: Number(end > nowInSeconds()), it2: Number(closing > nowInSeconds()) };
    if (opens) EventCenter.instance.emit(opens as number, 0, states);
  }
  // Comes after the loop, so every event has its new dates before the first answer arrives.
  sendAllAnswers(moment);
}

/** Sends the server's answers for all tabs. */
export function sendAllAnswers(moment: Moment): void {
  // Every moment but the first uses the advanced answers, even 'Exchange' and 'Over', when the
  // event has ended.
  for (const feast of feasts) sendAnswers(feast, moment !== 'First day');
}
