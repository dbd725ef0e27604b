import { CHANNEL_TAG, ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { auctionTalk, buyersWords, feastTalk, gameTalk, levelTalk, type Scene } from '../../../tables/talk.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { type Item, rowOf } from '../../items/item.ts';
import { pickRandom } from '../../items/random.ts';
import type { SimulatedPlayer } from '../simulated-players.ts';
import { reactTo } from './answers.ts';
import { ShuffledDeck } from './deck.ts';
import { nameOf, playScene, typeMessage, type Words } from './play-scene.ts';

const { WORLD, PRIVATE } = CHANNEL_TAG;
const { pteEquipBag, bodyEquip1, bodyEquip2 } = ItemIndex;

const levelScenes = new ShuffledDeck(levelTalk);

/** Highest multiple of ten that each character's level has reached. Simulated players congratulate on the next one. */
const lastDecadeOf = oneForEach((role: Role) => ({ last: decadeOf(role) }));
const decadeOf = (role: Role): number => Math.floor(role.netData.getNumber(NET_ATT.net_lv) / 10);

characterEvents.ticks.add('news', (role) => {
  const known = lastDecadeOf(role);
  const now = decadeOf(role);
  if (now > known.last) {
    const words = { name: nameOf(role), lv: `${now * 10}` };
    void levelScenes.playNext((scene) => playScene(scene, { channel: WORLD, words }));
  }
  known.last = now;
});

export const isEpic = (item: Item | undefined): item is Item =>
  !!item && (rowOf(item.tempId)?.quality ?? 0) >= GearQuality.EPIC;

/** Ids of the Epic gear that each character is known to have. Simulated players only comment on new pieces. */
const knownEpicsOf = oneForEach((_role: Role) => new Set<string>());

function findNewEpics(role: Role): Item[] {
  const known = knownEpicsOf(role);
  const items = [pteEquipBag, bodyEquip1, bodyEquip2].flatMap((container) => bagsOf(role).slotsOf(container));
  const found = items.filter(isEpic).filter(({ uuid }) => !known.has(uuid));
  for (const { uuid } of found) known.add(uuid);
  return found;
}

characterEvents.enters.add('news', findNewEpics);
characterEvents.changesItems.add('news', (role, container) => {
  const [found] = container === pteEquipBag && role.isInGame ? findNewEpics(role) : [];
  if (found) void reactTo(role, WORLD, { topic: 'thing', words: { thing: rowOf(found.tempId)!.name } });
});

/**
 * Returns a function that starts a random chat from these scenes, unless the last chat of this kind is still going on.
 */
function startableChat(scenes: readonly Scene[]): (words?: Words) => void {
  const deck = new ShuffledDeck(scenes);
  let isOn = false;
  return (words) => {
    if (isOn) return;
    isOn = true;
    void Promise.resolve(deck.playNext((scene) => playScene(scene, { channel: WORLD, words }))).finally(() => {
      isOn = false;
    });
  };
}

/** Chats about the auction */
export const chatAboutHighPrice = startableChat(auctionTalk.tooDear);
export const chatAboutBargain = startableChat(auctionTalk.bargain);

/** Chats about seasonal events */
export const chatAboutGrandPrize = startableChat(feastTalk.grandPrize);
export const chatAboutFullBeast = startableChat(feastTalk.fullBeast);
export const chatAboutLastDay = startableChat(feastTalk.lastDay);

/** Chats about the games in the tavern */
export const chatAboutGreatFish = startableChat(gameTalk.greatFish);
export const chatAboutFirstAngler = startableChat(gameTalk.firstAngler);
export const chatAboutFastHands = startableChat(gameTalk.fastHands);

/** Players to whom a simulated buyer is writing. A player who sells many items only gets one message at a time. */
const contactedSellers = new Set<Role>();

/** Lets the simulated buyer of an item write to the seller. */
export function thankSeller(target: Role, buyer: SimulatedPlayer, thing: string): void {
  if (!target.player || contactedSellers.has(target)) return;
  contactedSellers.add(target);
  const cue = { channel: PRIVATE, target, words: { thing } };
  void typeMessage(buyer, pickRandom(buyersWords[buyer.temper]), cue).finally(() => contactedSellers.delete(target));
}
