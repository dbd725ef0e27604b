import { CHANNEL_TAG, ItemIndex } from '../../../../src/core/constants/codes.ts';
import { asides, findTalk, openers, smallTalk, tempers } from '../../../tables/talk.ts';
import { characterEvents } from '../../characters/events.ts';
import { bagsOf } from '../../items/bags.ts';
import { rowOf } from '../../items/item.ts';
import { pickRandom, randomBelow } from '../../items/random.ts';
import { Monster } from '../../world/beings/monsters.ts';
import { regionOf } from '../../world/region.ts';
import { itemTag, say } from '../chat/say.ts';
import { contactsOf } from '../contacts.ts';
import { charactersInPlay } from '../simulated-players.ts';
import { ShuffledDeck } from './deck.ts';
import { isEpic } from './news.ts';
import { isQuiet, nameOf, playScene, possibleSpeakers, sleep, typeMessage } from './play-scene.ts';

const { CURRENT, WORLD, PRIVATE } = CHANNEL_TAG;
/** One in this many chats is about an item that somebody has found. */
const CHATS_PER_FIND = 8;

const worldScenes = new ShuffledDeck(smallTalk);
const findScenes = new ShuffledDeck(findTalk);
const nearbyScenes = new ShuffledDeck(asides);
const whispersByTemper = new Map(tempers.map((temper) => [temper, new ShuffledDeck(openers[temper])]));

type StartChat = () => Promise<void> | undefined;

/**
 * Returns a function that starts chats of one kind with a pause in milliseconds between them, as long as a player is
 * online. A new chat waits until the last one has ended.
 */
function repeatChat(pause: number, act: StartChat): () => Promise<void> {
  let isOn = false;
  return async () => {
    if (isOn) return;
    isOn = true;
    await sleep(pause);
    while (charactersInPlay().length)
      await Promise.all([sleep(pause), Promise.resolve().then(act).catch(console.error)]);
    isOn = false;
  };
}

const startRepeatedChats = [
  repeatChat(15_000, chatInWorld),
  repeatChat(70_000, chatNearby),
  repeatChat(400_000, whisperToPlayer),
];
characterEvents.becomesReady.add('small talk', () => {
  for (const begin of startRepeatedChats) void begin();
});

function chatInWorld(): ReturnType<StartChat> {
  const cue = { channel: WORLD, isIdle: true };
  if (!isQuiet(cue)) return undefined;
  return (
    (randomBelow(CHATS_PER_FIND) === 0 && showFoundItem()) || worldScenes.playNext((scene) => playScene(scene, cue))
  );
}

/** Lets a simulated player link an item as if it was just found, and others comment on the item. */
function showFoundItem(): ReturnType<StartChat> {
  const finder = pickRandom(possibleSpeakers({ channel: WORLD }));
  const item = finder && bagsOf(finder.role).slotsOf(ItemIndex.bodyEquip1).find(isEpic);
  if (!item) return undefined;
  say(finder.role, { channel: WORLD, msg: itemTag(finder.role, item) });
  const words = { thing: rowOf(item.tempId)!.name };
  return findScenes.playNext((scene) => playScene(scene, { channel: WORLD, finder, words }));
}

/** Starts a chat in the channel "Nearby", close to one of the players. */
function chatNearby(): ReturnType<StartChat> {
  const listener = pickRandom(charactersInPlay());
  if (!listener) return undefined;
  const { mapId } = listener.place;
  const monster = pickRandom([...regionOf(mapId, listener).beings].filter((being) => being instanceof Monster));
  const words = { name: nameOf(listener), monster: monster?.row.name ?? 'ghost' };
  return nearbyScenes.playNext((scene) => playScene(scene, { channel: CURRENT, mapId, words }));
}

/** Lets a friend whisper to one of the players. */
function whisperToPlayer(): ReturnType<StartChat> {
  const target = pickRandom(charactersInPlay());
  if (!target) return undefined;
  const cue = { channel: PRIVATE, target, words: { name: nameOf(target) } };
  const friend = pickRandom(possibleSpeakers(cue).filter(({ id }) => contactsOf(target).friends.has(id)));
  if (!friend) return undefined;
  return whispersByTemper.get(friend.temper)!.playNext((text) => typeMessage(friend, text, cue).then(() => {}));
}
