/*
 * Opens chests that a character holds and pays out milestone rewards for it. Chest counts and
 * points both live in the character's `extension`, which is replaced by a changed copy at each
 * update. Opening chests adds points to the score of their kind, and claiming a milestone gives
 * its loot and moves the score on. Killed monsters and a world command add new chests. Clients are
 * told of a changed score by a pushed message or by the answer to their claim.
 */
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { type ChestRow, MAX_CHESTS_AT_ONCE, type MilestoneRow } from '../../../src/items/vault/chest-tables.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { chestKinds, SCORE_PER_CHEST } from '../../tables/chests.ts';
import { gearId, gearLevelAt } from '../../tables/gear.ts';
import { gearKinds } from '../../tables/gear-kinds.ts';
import { goods } from '../../tables/items.ts';
import { INK, THREAD, unlockItems, WAX } from '../../tables/looks.ts';
import { LORD } from '../../tables/monsters.ts';
import { tables } from '../../tables/tables.ts';
import { characterEvents } from '../characters/events.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import { bagsOf } from './bags.ts';
import { giveFound } from './dissolving.ts';
import { BAG_FULL } from './draft.ts';
import { pickRandom, randomBelow } from './random.ts';

const { pteEquipBag, pBag, bodyEquip1 } = ItemIndex;
const NONE = addReason(10870, 'You have no such chest.');
const TOO_EARLY = addReason(10871, 'Open some more of them first.');
/** Refusal that names the full bag: the player may have made room only for gear. */
const ITEMS_FULL = addReason(10872, 'There is no room left among your items. Use some of them up first.');

const chests = (tables.get(DataFileName.baoXiangData) ?? []) as readonly ChestRow[];
const milestones = (tables.get(DataFileName.baoXiangLvData) ?? []) as readonly MilestoneRow[];
const COMMON_CONTENT = 'I0020005 I0030040 I0010001 I0030004 I0020041'.split(' ');
/** Materials for forging, which are half of what the best chests hold. */
const FORGING_CONTENT = [goods.luckyCoin, goods.breakthroughStone, goods.abyssShard];

/**
 * A kind of chest without an entry counts as 0, so callers need no check for characters who never
 * had one.
 */
const chestCountOf = ({ extension }: Role, id: string): number =>
  extension.boxs?.find(({ key }) => key === id)?.value ?? 0;

function setChestCount(role: Role, id: string, value: number): void {
  const others = role.extension.boxs?.filter(({ key }) => key !== id) ?? [];
  role.extension = { ...role.extension, boxs: [...others, { key: id, value }] };
}

type MilestoneScore = NonNullable<Role['extension']['boxjf']>[number];

/** Returns a character's points towards the next milestone of this kind of chest. */
const scoreOf = ({ extension }: Role, kind: number): MilestoneScore =>
  extension.boxjf?.find(({ uuid }) => uuid === `${kind}`) ?? refuse(TOO_EARLY);

/**
 * Stores a score in place of the one with the same `uuid`, and derives `status` again: 1 once the
 * points reach what the current milestone needs, otherwise 0. Callers change `num` or `index` and
 * leave `status` to this function. The milestone is found by `index` alone, so an index must not
 * be shared by two kinds of chests.
 */
function setScore(role: Role, score: MilestoneScore): MilestoneScore {
  const { score: need } = milestones.find(({ index }) => index === score.index)!;
  const now = { ...score, status: score.num >= need ? 1 : 0 };
  const others = role.extension.boxjf?.filter(({ uuid }) => uuid !== score.uuid) ?? [];
  role.extension = { ...role.extension, boxjf: [...others, now] };
  return now;
}

on(MsgId.C2S_102, (player, { str }) => {
  const { role } = player;
  const chest = chests.find(({ id }) => id === str) ?? refuse(NONE);
  const held = chestCountOf(role, str);
  if (!held) refuse(NONE);
  const found = new Map<string, number>();
  let opened = 0;
  bagsOf(role).change((draft) => {
    // Chests stay closed until there is room for what they hold.
    const hasRoom = () => [pteEquipBag, pBag].every((bag) => draft.firstFreeSlot(bag) >= 0);
    // Room is checked again before each chest, as the one before may have filled a slot. With 10
    // chests and room that runs out after 4, `opened` ends at 4 and the other 6 stay in the vault.
    for (; opened < Math.min(held, MAX_CHESTS_AT_ONCE) && hasRoom(); opened++) {
      const content = rollContent(chest).flatMap(([id, count]) => giveFound(role, draft, id, count));
      // Adds up equal items from several chests, so that the answer lists each id once with its
      // total.
      for (const [id, count] of content) found.set(id, (found.get(id) ?? 0) + count);
    }
    // The items bag is tested first, so its refusal wins when both bags are full.
    if (!opened) refuse(draft.firstFreeSlot(pBag) < 0 ? ITEMS_FULL : BAG_FULL);
  });
  setChestCount(role, str, held - opened);
  const score = scoreOf(role, chest.grade);
  player.push(MsgId.S2C_101, setScore(role, { ...score, num: score.num + opened * SCORE_PER_CHEST }));
  return { id: str, count: held - opened, boxRewards: [...found].map(([key, value]) => ({ key, value })) };
});

/** Rolls the content of a chest: always materials, sometimes an item for appearances or a piece of gear. */
function rollContent({ grade, index }: ChestRow): [id: string, count: number][] {
  const { lv } = chestKinds[grade]!;
  // A chest's `grade` is its position in `chestKinds`, so the last row there is the best kind.
  const isBest = grade === chestKinds.length - 1;
  const found: [string, number][] = [
    [pickRandom(isBest && randomBelow(2) ? FORGING_CONTENT : COMMON_CONTENT), 1 + randomBelow(3 * index)],
  ];
  if (randomBelow(3) === 0) found.push([pickRandom([INK, WAX, THREAD]), index + randomBelow(3 * index)]);
  if (randomBelow(12) < index) found.push([pickRandom(unlockItems), 1]);
  if (Math.random() < 0.25) {
    // Better chests give better gear. The clamp matters for low ones: index 1 with a roll of 2
    // would give -1, and becomes 0.
    const quality = Math.max(0, index - randomBelow(3));
    found.push([gearId({ set: bodyEquip1, lv: gearLevelAt(lv + 10), quality, kind: pickRandom(gearKinds) }), 1]);
  }
  return found;
}

on(MsgId.C2S_101, ({ role }, { it }) => {
  const score = scoreOf(role, it);
  const row = milestones.find(({ index }) => index === score.index)!;
  if (score.num < row.score) refuse(TOO_EARLY);
  bagsOf(role).give(row.lootId);
  // Takes the first later row of the same kind, so the table must list a kind's milestones in
  // ascending order. Points are kept on the way up, but the last milestone repeats and costs its
  // score: with 130 points and a need of 100, 30 remain.
  const next = milestones.find(({ grade, index }) => grade === it && index > row.index) ?? row;
  return setScore(role, { ...score, index: next.index, num: next === row ? score.num - row.score : score.num });
});

/** Adds chests to the player's vault, and sends the player the new score. */
function addChests(player: Player, { id, grade }: ChestRow, more: number): void {
  const { role } = player;
  const count = chestCountOf(role, id) + more;
  setChestCount(role, id, count);
  player.push(MsgId.S2C_102, { id, count });
  player.push(MsgId.S2C_101, setScore(role, scoreOf(role, grade)));
}

/** One in this many monsters drops a chest. Lords always drop a chest. */
const MONSTERS_PER_DROP = 12;

characterEvents.killsMonster.add('vault', ({ monster, killers }) => {
  const isLord = monster.row.mainType === LORD;
  // Picks the last kind whose level the monster reaches, which relies on `chestKinds` being sorted
  // by level. A monster below the first level gets -1, for which there is no kind.
  const kind = chestKinds.findLastIndex(({ lv }) => lv <= monster.strength.lv);
  for (const { role } of killers) {
    const isWorth = monster.region.keeper?.givesRewards(monster, role) ?? true;
    // Each killer rolls separately, so one monster can drop chests for several players, or for
    // none.
    if (!role.player || !isWorth || (!isLord && Math.random() >= 1 / MONSTERS_PER_DROP)) continue;
    // Squaring the random number favours small chests: index 1 comes up in about 58% of drops, 2
    // in 24% and 3 in 18%.
    const index = isLord ? 3 + randomBelow(2) : 1 + Math.floor(Math.random() ** 2 * 3);
    const chest = chests.find((one) => one.grade === kind && one.index === index);
    if (chest) addChests(role.player, chest, 1);
  }
});

addWorldCommand('chests', 'Chests', 'Some of each kind', ({ role: { player } }) => {
  // The amounts repeat every four rows of the table: the row at position 5 gets 25, like the row
  // at position 1.
  if (player) for (const [i, chest] of chests.entries()) addChests(player, chest, [64, 25, 12, 3][i % 4]!);
});
