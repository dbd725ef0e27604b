/*
 * Tests the guild bank by calling its functions directly with characters, without guests or
 * messages. Each test founds a guild of its own, fills the gear bags of members, and then compares
 * bags, bank and points with what it expects. Refusals are part of the expected results, so they
 * are turned into a boolean, while other errors still fail the test.
 */
import { expect, test } from 'vitest';
import { ItemIndex } from '../../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../../src/core/record/net-att.ts';
import { Random } from '../../../../art/draw/random.ts';
import { GearQuality, gearId } from '../../../../tables/gear.ts';
import { gearKindByName } from '../../../../tables/gear-kinds.ts';
import { suitOf } from '../../../../tables/gear-suits.ts';
import '../../../../tables/items.ts';
import { newRole } from '../../../characters/new-role.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { type Item, pieceOf } from '../../../items/item.ts';
import { wear } from '../../../items/wearing.ts';
import { Refusal } from '../../../server/refusals.ts';
import { Job } from '../guild.ts';
import { addMember, foundGuild } from '../guilds.ts';
import { clearBank, depositGear, destroyGear, exchangeGear } from './bank.ts';

const { pteEquipBag, bodyEquip1 } = ItemIndex;
const { UNCOMMON, RARE, EPIC, LEGEND, MYTHIC } = GearQuality;
const blade = (quality: number, lv: number) => gearId({ set: bodyEquip1, lv, quality, kind: gearKindByName('Sword') });
const ofSuit = suitOf(1, 40)!.pieces[0]!.tempId;

const pointsOf = ({ netData }: Role): number => netData.getNumber(NET_ATT.net_equip_jifen);
const gearOf = (role: Role): Item[] =>
  bagsOf(role)
    .slotsOf(pteEquipBag)
    .filter((item) => item !== undefined);

let founded = 0;
/** Founds a guild. The first member is its leader, the second one an officer. */
function foundTestGuild(count: number) {
  const members = Array.from({ length: count }, (_, i) =>
    newRole({ serverId: 's1', name: `Member ${i}`, race: 1, vocation: 1, lv: 45 }),
  );
  const guild = foundGuild(`Guild ${++founded}`, members[0]!.id);
  // The founder at index 0 is in the guild already and is skipped.
  for (const [i, { id }] of members.entries()) if (i) addMember(guild, id, i === 1 ? Job.OFFICER : Job.MEMBER);
  return { guild, members };
}

/** Runs something and returns whether it wasn't refused. */
function attempt(deed: () => void): boolean {
  try {
    deed();
    return true;
  } catch (error) {
    // Only a refusal counts as a "no". Swallowing other errors would let a crash in the bank pass
    // for a refused deed.
    if (!(error instanceof Refusal)) throw error;
    return false;
  }
}

test('with five members using the guild bank at once no piece is lost or duplicated, and the points add up', () => {
  const random = new Random('guild bank');
  const { guild, members } = foundTestGuild(5);
  guild.lv = 3;
  for (const role of members) {
    bagsOf(role).change((draft) => {
      // Five members get 12 pieces each, 60 in all. Suit pieces can't be donated, so they add
      // refusals to the mix.
      for (let i = 0; i < 12; i++)
        draft.give(random.pick([...[RARE, EPIC, LEGEND].map((one) => blade(one, 40)), ofSuit]));
      draft.earn(role, `${NET_ATT.net_equip_jifen}`, 3000);
    });
  }
  const points = new Map(members.map((role) => [role, pointsOf(role)]));
  // Ids of all pieces that should exist. Only a successful destruction takes one out.
  const whole = new Set(members.flatMap(gearOf).map(({ uuid }) => uuid));
  const count = { given: 0, taken: 0, destroyed: 0, refused: 0 };
  const state = () => [guild.bank, ...members.flatMap((role) => [bagsOf(role).slotsOf(pteEquipBag), pointsOf(role)])];

  for (let i = 0; i < 5000; i++) {
    const deed = random.pick(['given', 'taken', 'taken', 'destroyed'] as const);
    const source = deed === 'given' ? gearOf(random.pick(members)) : guild.bank;
    // Destruction is mostly skipped: of 5000 rounds about a quarter pick it and 3% of those go on,
    // at most some 38, so the pieces aren't used up early.
    if (!source.length || (deed === 'destroyed' && random.chance(0.97))) continue;
    const { uuid, tempId } = random.pick(source);
    // A deposit earns the first price and an exchange costs the second; the expected points are
    // kept with them.
    const { guildPrice1, guildPrice2 } = pieceOf({ tempId } as Item)!.row;
    // Two members want the same piece, and only one can get it.
    let done = 0;
    // Both picks can be the same member, and neither has to own a piece that is to be given, so a
    // round can also end with two refusals.
    for (const role of [random.pick(members), random.pick(members)]) {
      const before = state();
      const run = { given: depositGear, taken: exchangeGear, destroyed: destroyGear }[deed];
      if (attempt(() => run(role, uuid))) {
        done++;
        count[deed]++;
        if (deed === 'destroyed') whole.delete(uuid);
        else points.set(role, points.get(role)! + (deed === 'given' ? guildPrice1 : -guildPrice2));
      } else {
        count.refused++;
        // A refused deed must not leave half of its changes behind, such as points paid for a
        // piece that never arrived.
        expect(state()).toEqual(before);
      }
    }
    expect(done).toBeLessThan(2);
    const everywhere = [...guild.bank, ...members.flatMap(gearOf)].map((item) => item.uuid);
    // The length is checked as well because the set below would hide a duplicate.
    expect(everywhere).toHaveLength(whole.size);
    expect(new Set(everywhere)).toEqual(whole);
    for (const role of members) expect(pointsOf(role)).toBe(points.get(role));
  }
  expect(Math.min(...points.values())).toBeGreaterThanOrEqual(0);
  // Makes sure that the random run has really covered each outcome, at least six times.
  expect(Math.min(...Object.values(count))).toBeGreaterThan(5);
});

test('unworn gear can be donated unless it binds on pickup', () => {
  const { guild, members } = foundTestGuild(1);
  const [role] = members as [Role];
  const wanted = [blade(UNCOMMON, 10), blade(LEGEND, 40), blade(EPIC, 40), blade(MYTHIC, 40), ofSuit];
  bagsOf(role).change((draft) => {
    for (const tempId of wanted) draft.give(tempId);
  });
  // The third piece is the Epic one, in the order in which they were given.
  const epic = gearOf(role)[2]!;
  bagsOf(role).change((draft) => {
    // The piece is put on and taken off again, so it lies in the bag like the others and differs
    // only in having been worn.
    wear(draft, role, epic);
    draft.move(draft.find(epic.uuid, bodyEquip1), pteEquipBag);
  });
  const given = gearOf(role).filter(({ uuid }) => attempt(() => depositGear(role, uuid)));
  // The worn Epic piece, the Mythic piece and the suit piece are refused, which leaves the first
  // two.
  expect(given.map(({ tempId }) => tempId)).toEqual(wanted.slice(0, 2));
  expect(guild.bank.map(({ tempId }) => tempId)).toEqual([wanted[1], wanted[0]]);
});

// Each row has the option, the index of the member who clears the bank (0 leader, 1 officer, 2
// plain member) and the indexes of the pieces that should go. With "below 40", the Rare piece of
// level 10 and the Epic one of level 30 go, and the Epic one of level 60 stays. The Uncommon and
// Legend pieces stay in every row.
test.each([
  ['below 20', 0, 0, [1]],
  ['below 40', 1, 1, [1, 2]],
  ['all of them', 4, 0, [1, 2, 3]],
  ['by a member', 4, 2, []],
  ['by a list that has no such place', 9, 0, []],
])('quick destroy takes Rare and Epic gear: %s', (_name, option, who, places) => {
  const { guild, members } = foundTestGuild(3);
  const [giver] = members as [Role];
  const pieces = [blade(UNCOMMON, 10), blade(RARE, 10), blade(EPIC, 30), blade(EPIC, 60), blade(LEGEND, 10)];
  bagsOf(giver).change((draft) => {
    for (const tempId of pieces) draft.give(tempId);
  });
  for (const { uuid } of gearOf(giver)) depositGear(giver, uuid);
  // A row without places expects the whole call to be refused, not a call that destroys nothing.
  expect(attempt(() => clearBank(members[who]!, option))).toBe(places.length > 0);
  // Both sides are sorted because the bank doesn't keep the order of the deposits.
  const left = guild.bank.map(({ tempId }) => tempId).toSorted();
  expect(left).toEqual(pieces.filter((_, place) => !places.includes(place)).toSorted());
});
