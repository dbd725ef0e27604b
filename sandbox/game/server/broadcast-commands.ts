/*
 * Adds GM commands that turn the words of an order into messages for the client: red dots,
 * broadcasts and a new date. Only the date also changes the server's state, namely its clock.
 */
import { HEARTBEAT_NUMBER } from '../../../src/net/frames.ts';
import { setSvrTime } from './clock.ts';
import { startOfDate } from './days.ts';
import { addGmCommand } from './gm-commands.ts';
import { addReason, refuse } from './refusals.ts';

addGmCommand(
  { cmd: 'reddot', name: 'Red dot', desc: 'An activity from 0 to 12, then 0 or 1' },
  ([place, isLit], { activityStatus }) => {
    // Builds a new list and leaves `activityStatus` as it is. Without a second word the dot is
    // lit.
    const strs = activityStatus.map((status, i) => (i === Number(place) ? (isLit ?? '1') : status));
    return [{ id: 531, body: { strs } }];
  },
);

// A first word that is no number, or is 0, counts as text: "tv,5,Ann" sends id 5 with "Ann", but
// "tv,Hello" sends id 0 with "Hello".
addGmCommand(
  { cmd: 'tv', name: 'Broadcast', desc: 'Its number and the names in it, or just words' },
  ([id = '', ...strs]) => [{ id: 353, body: Number(id) ? { id: Number(id), strs } : { id: 0, strs: [id, ...strs] } }],
);

const NO_DATE = addReason(10013, 'Which date? Such as "date,2027/1/31": year, month and day.');
const desc = 'Year/month/day begins; with /hour/minute/second, it is then on your clock';
// An empty date gives year 0 and is refused, as is one that yields NaN, which would otherwise
// spoil the clock's offset. A missing month or day becomes 1.
addGmCommand({ cmd: 'date', name: 'Date', desc }, ([date = '']) => {
  const [year = 0, month = 1, day = 1, ...time] = date.split('/').map(Number);
  const ms = time.length ? new Date(year, month - 1, day, ...time).getTime() : startOfDate(year, month, day);
  if (!year || Number.isNaN(ms)) refuse(NO_DATE);
  setSvrTime(ms);
  return [{ id: HEARTBEAT_NUMBER, body: { ms } }];
});
