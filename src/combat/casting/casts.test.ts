/*
 * Checks the bookkeeping of requested and running casts against a clock that is set by hand,
 * without server or scene. Each case lists calls by millisecond; they run in order of time on a
 * new `Casts`. Then the clock moves to `at`, and the test compares which kinds of request are
 * allowed and which ends were reported.
 */
import { expect, test } from 'vitest';
import { SkillType } from '../../core/constants/codes';
import { Casts } from './casts';

const { SHUNFUA, YINGCHANG, YINDAO } = SkillType;
/**
 * The constructor below gets a predicate that is true for this id alone, so its requests go to
 * `defRequestStack`.
 */
const BLOW = 10000;
const [SPELL, FLASH, CHANNEL] = [20001, 20002, 60021];

type Deed = (casts: Casts, told: string[]) => void;

const ask = (id: number) => (casts: Casts) => casts.updateRequestStack(id, true);
const hear = (id: number) => (casts: Casts) => casts.updateRequestStack(id, false);
/**
 * Replaces the duration but keeps the start: a spell asked for at 0 and confirmed at 200 with 1000
 * ms ends at 1000, not 1200.
 */
const begin = (id: number, ms: number) => (casts: Casts) => casts.confirmStart(id, ms);
const look = (casts: Casts) => casts.update(false);
const walk = (casts: Casts) => casts.update(true);
const cast =
  (id: number, type: number, ms: number): Deed =>
  (casts, told) =>
    casts.updateSkillStack(id, type, true, ms, (isBroken) => told.push(`${id} ${isBroken ? 'broken' : 'done'}`));
const sing = cast(SPELL, YINGCHANG, 1500);

interface Case {
  what: string;
  /** Calls by the millisecond at which they happen. */
  when: Readonly<Record<number, Deed>>;
  at: number;
  /** Which kinds of cast may be requested at that time. */
  may: string;
  /** Ends of casts that were sent to the server by then. */
  told?: string[];
}

// Some times sit right at a limit: a request still blocks at 2000 ms and lapses at 2001, and an
// unconfirmed cast of 1500 ms lapses at 3501, after 1500 + 2000.
test.each<Case>([
  { what: 'an unanswered base attack blocks only base attacks', when: { 0: ask(BLOW) }, at: 2000, may: 'cast' },
  {
    what: 'an unanswered request blocks nothing after two seconds',
    when: { 0: ask(BLOW) },
    at: 2001,
    may: 'strike, cast',
  },
  { what: 'an unanswered skill blocks only skills', when: { 0: ask(FLASH) }, at: 2000, may: 'strike' },
  {
    what: 'the next cast may follow an answer at once',
    when: { 0: ask(FLASH), 90: hear(FLASH) },
    at: 91,
    may: 'strike, cast',
  },
  { what: 'an instant cast blocks nothing', when: { 0: cast(FLASH, SHUNFUA, 0) }, at: 1, may: 'strike, cast' },
  {
    what: 'a spell takes as long as the server says, counted from the request',
    when: { 0: sing, 200: begin(SPELL, 1000), 999: look },
    at: 999,
    may: 'strike',
  },
  {
    what: 'a spell ends by the clock, and only once',
    when: { 0: sing, 200: begin(SPELL, 1000), 1000: look, 1300: look },
    at: 1300,
    may: 'strike, cast',
    told: [`${SPELL} done`],
  },
  {
    what: 'a spell that was interrupted by walking has no second end',
    when: { 0: sing, 9: begin(SPELL, 1500), 500: walk, 1600: look },
    at: 1600,
    may: 'strike, cast',
    told: [`${SPELL} broken`],
  },
  {
    what: 'each cast has its own end',
    when: { 0: cast(CHANNEL, YINDAO, 3000), 9: begin(CHANNEL, 3000), 20: sing, 25: begin(SPELL, 100), 200: look },
    at: 200,
    may: 'strike',
    told: [`${SPELL} done`],
  },
  { what: 'a cast that never begins has no end', when: { 0: sing, 1600: look }, at: 3501, may: 'strike, cast' },
])('$what', ({ when, at, may, told = [] }) => {
  let now = 0;
  const heard: string[] = [];
  const casts = new Casts(
    () => now,
    (id) => id === BLOW,
  );
  // Integer keys are listed in ascending order, however a case writes them, so the clock never
  // runs backwards.
  for (const [time, deed] of Object.entries(when)) {
    now = Number(time);
    deed(casts, heard);
  }
  now = at;
  // Without an id, only skill requests are looked at. A running spell therefore forbids `cast` but
  // leaves `strike` allowed.
  const mayCast = casts.checkRequest() && casts.checkSkillRequest();
  expect([casts.checkRequest(BLOW) && 'strike', mayCast && 'cast'].filter(Boolean).join(', ')).toBe(may);
  expect(heard).toEqual(told);
});
