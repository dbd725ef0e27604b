import { CHANNEL_TAG, ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { auctionTalk, buyersWords, feastTalk, gameTalk, milestones, type Scene } from '../../../tables/talk.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { type Item, rowOf } from '../../items/goods.ts';
import { pick } from '../../items/luck.ts';
import type { Person } from '../people.ts';
import { reactTo } from './answers.ts';
import { Deck } from './deck.ts';
import { nameOf, perform, type, type Words } from './stage.ts';

const { WORLD, PRIVATE } = CHANNEL_TAG;
const { pteEquipBag, bodyEquip1, bodyEquip2 } = ItemIndex;

const feasts = new Deck(milestones);

/** Levels 10, 20 and so on are told to all. */
const decades = oneForEach((role: Role) => ({ last: decadeOf(role) }));
const decadeOf = (role: Role): number => Math.floor(role.netData.getNumber(NET_ATT.net_lv) / 10);

moments.lives.add('news', (role) => {
  const known = decades(role);
  const now = decadeOf(role);
  if (now > known.last) {
    const words = { name: nameOf(role), lv: `${now * 10}` };
    void feasts.deal((scene) => perform(scene, { channel: WORLD, words }));
  }
  known.last = now;
});

export const isEpic = (item: Item | undefined): item is Item =>
  !!item && (rowOf(item.tempId)?.quality ?? 0) >= GearQuality.EPIC;

/** Epic gear that somebody has had before. */
const treasures = oneForEach((_role: Role) => new Set<string>());

function findTreasures(role: Role): Item[] {
  const known = treasures(role);
  const items = [pteEquipBag, bodyEquip1, bodyEquip2].flatMap((container) => bagsOf(role).slotsOf(container));
  const found = items.filter(isEpic).filter(({ uuid }) => !known.has(uuid));
  for (const { uuid } of found) known.add(uuid);
  return found;
}

moments.enters.add('news', findTreasures);
moments.packs.add('news', (role, container) => {
  const [found] = container === pteEquipBag && role.isInGame ? findTreasures(role) : [];
  if (found) void reactTo(role, WORLD, { topic: 'thing', words: { thing: rowOf(found.tempId)!.name } });
});

/** Tells of something, unless the last of its kind is still being talked about. */
function gossip(scenes: readonly Scene[]): (words?: Words) => void {
  const deck = new Deck(scenes);
  let isOn = false;
  return (words) => {
    if (isOn) return;
    isOn = true;
    void Promise.resolve(deck.deal((scene) => perform(scene, { channel: WORLD, words }))).finally(() => {
      isOn = false;
    });
  };
}

/** About the auction. */
export const wonderAtPrice = gossip(auctionTalk.tooDear);
export const wonderAtBargain = gossip(auctionTalk.bargain);

/** About the feasts. */
export const tellOfGrandPrize = gossip(feastTalk.grandPrize);
export const wonderAtNoise = gossip(feastTalk.fullBeast);
export const askForLeftovers = gossip(feastTalk.lastDay);

/** About the games of the tavern. */
export const tellOfGreatFish = gossip(gameTalk.greatFish);
export const wonderAtAngler = gossip(gameTalk.firstAngler);
export const wonderAtHands = gossip(gameTalk.fastHands);

/** To whom somebody is just writing: who sells much hears of it once. */
const sellers = new Set<Role>();

/** Whoever has bought a player's piece tells him how they get along. */
export function greetSeller(target: Role, buyer: Person, thing: string): void {
  if (!target.player || sellers.has(target)) return;
  sellers.add(target);
  const cue = { channel: PRIVATE, target, words: { thing } };
  void type(buyer, pick(buyersWords[buyer.temper]), cue).finally(() => sellers.delete(target));
}
