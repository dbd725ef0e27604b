import { CHANNEL_TAG, ItemIndex } from '../../../../src/core/constants/codes.ts';
import { asides, finds, openers, smallTalk, tempers } from '../../../tables/talk.ts';
import { moments } from '../../characters/moments.ts';
import { bagsOf } from '../../items/bags.ts';
import { rowOf } from '../../items/goods.ts';
import { below, pick } from '../../items/luck.ts';
import { Monster } from '../../world/beings/monsters.ts';
import { regionOf } from '../../world/region.ts';
import { itemTag, say } from '../chat/say.ts';
import { played } from '../people.ts';
import { tiesOf } from '../ties.ts';
import { Deck } from './deck.ts';
import { isEpic } from './news.ts';
import { isQuiet, nameOf, perform, sleep, speakersAt, type } from './stage.ts';

const { CURRENT, WORLD, PRIVATE } = CHANNEL_TAG;
/** Of so many scenes one is about something that somebody has found. */
const LUCK = 8;

const tales = new Deck(smallTalk);
const boasts = new Deck(finds);
const murmurs = new Deck(asides);
const whispers = new Map(tempers.map((temper) => [temper, new Deck(openers[temper])]));

type Act = () => Promise<void> | undefined;

/** Begins an act every so many milliseconds, or later when it takes longer, as long as somebody plays. */
function habit(pause: number, act: Act): () => Promise<void> {
  let isOn = false;
  return async () => {
    if (isOn) return;
    isOn = true;
    await sleep(pause);
    while (played().length) await Promise.all([sleep(pause), Promise.resolve().then(act).catch(console.error)]);
    isOn = false;
  };
}

const habits = [habit(15_000, chat), habit(70_000, murmur), habit(400_000, whisper)];
moments.isReady.add('small talk', () => {
  for (const begin of habits) void begin();
});

function chat(): ReturnType<Act> {
  const cue = { channel: WORLD, isIdle: true };
  if (!isQuiet(cue)) return undefined;
  return (below(LUCK) === 0 && boast()) || tales.deal((scene) => perform(scene, cue));
}

/** Somebody shows what he has found. */
function boast(): ReturnType<Act> {
  const finder = pick(speakersAt({ channel: WORLD }));
  const item = finder && bagsOf(finder.role).slotsOf(ItemIndex.bodyEquip1).find(isEpic);
  if (!item) return undefined;
  say(finder.role, { channel: WORLD, msg: itemTag(finder.role, item) });
  const words = { thing: rowOf(item.tempId)!.name };
  return boasts.deal((scene) => perform(scene, { channel: WORLD, finder, words }));
}

/** On "Nearby", round one of those who play. */
function murmur(): ReturnType<Act> {
  const listener = pick(played());
  if (!listener) return undefined;
  const { mapId } = listener.place;
  const monster = pick([...regionOf(mapId, listener).beings].filter((being) => being instanceof Monster));
  const words = { name: nameOf(listener), monster: monster?.row.name ?? 'ghost' };
  return murmurs.deal((scene) => perform(scene, { channel: CURRENT, mapId, words }));
}

/** A friend would like to hear from him. */
function whisper(): ReturnType<Act> {
  const target = pick(played());
  if (!target) return undefined;
  const cue = { channel: PRIVATE, target, words: { name: nameOf(target) } };
  const friend = pick(speakersAt(cue).filter(({ id }) => tiesOf(target).friends.has(id)));
  if (!friend) return undefined;
  return whispers.get(friend.temper)!.deal((text) => type(friend, text, cue).then(() => {}));
}
