/*
 * Checks that the power gain promised by the item tip is exactly what the role gets from wearing
 * the piece. Each round makes a random piece, hands the worn gear to the tip's model, asks it for
 * the gain, then wears the piece and measures the change. The rounds build on each other, since
 * what was put on stays on.
 */
import { expect, test } from 'vitest';
import { ItemIndex, VOCATION } from '../../../src/core/constants/codes.ts';
import { GlobalData } from '../../../src/core/record/global-data.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { setTable } from '../../../src/core/tables/testing.ts';
import { comparisonsFor, powerGain, replacedItemOf } from '../../../src/items/model/compare-with-worn.ts';
import { initItemInfo } from '../../../src/items/model/item-messages.ts';
import { TipsBtnType } from '../../../src/ui/tips/tips-const.ts';
import { Random } from '../../art/draw/random.ts';
import { GearQuality, gearId } from '../../tables/gear.ts';
import { gearKinds } from '../../tables/gear-kinds.ts';
import { suits } from '../../tables/gear-suits.ts';
import { tables } from '../../tables/tables.ts';
import { newRole } from '../characters/new-role.ts';
import { refreshStrength } from '../characters/strength.ts';
import { bagsOf } from './bags.ts';
import './enhancing.ts';
import './worn.ts';
import { makeItem, pieceOf } from './item.ts';
import { wear } from './wearing.ts';

const { bodyEquip1, pteEquipBag } = ItemIndex;
const CHANGES = 200;

test('power changes as the item tip says, with sets, refining, enhancing and the Abyss Echo', () => {
  const random = new Random('promises');
  const vocation = VOCATION.WARRIOR;
  for (const name of [DataFileName.Equip, DataFileName.EquipsGongMingData]) setTable(name, [...tables.get(name)!]);
  Object.assign(GlobalData.playerData, { vocation, level: 60 });
  const role = newRole({ serverId: 's1', name: 'Hero', race: 1, vocation, lv: 60 });
  // Place `i` gets the value `i`, so the places differ and mixing up two of them would change the
  // result.
  for (const [i, place] of role.extension.zbStrengLvs![0]!.lvs.entries()) place.it2 = i;
  // The values above were written straight into the role, so its strength is refreshed before
  // power is first read.
  refreshStrength(role);
  const bags = bagsOf(role);
  const power = () => role.netData.getNumber(NET_ATT.net_zhanli);
  const ofSuits = suits.filter((suit) => suit.vocation === vocation).flatMap(({ pieces }) => pieces);
  const wearable = gearKinds.filter((kind) => !kind.vocation.length || kind.vocation.includes(vocation));
  // Some finds come from the suits of the class, so that several pieces of one suit can be worn
  // together.
  const find = () =>
    random.chance(0.4)
      ? random.pick(ofSuits).tempId
      : gearId({ set: bodyEquip1, lv: random.pick([40, 60]), quality: GearQuality.EPIC, kind: random.pick(wearable) });

  const promised: number[] = [];
  const kept: number[] = [];
  while (promised.length < CHANGES) {
    const forgeScore = random.chance(0.5) ? Array(6).fill(random.below(300)) : [];
    const found = makeItem(find(), 1, { source: Number(random.chance(0.6)), forgeScore });
    bags.change((draft) => draft.add(found));
    // Has to come before `powerGain` in every round, because the round before has changed what is
    // worn.
    initItemInfo({ weidu: bodyEquip1, items: bags.slotsOf(bodyEquip1).filter((item) => item !== undefined) });
    const item = bags.slotsOf(pteEquipBag).find((one) => one?.uuid === found.uuid)!;
    const piece = pieceOf(item)!;
    const choices = comparisonsFor(piece, TipsBtnType.Bag);
    // The same rival serves for the promise and for the place that `wear` fills; otherwise the two
    // numbers would describe different swaps.
    const rivals = choices.length ? random.pick(choices) : undefined;
    const before = power();
    const gain = powerGain(piece, rivals);
    bags.change((draft) => wear(draft, role, item, replacedItemOf(piece, rivals)?.currIndexY));
    promised.push(gain);
    kept.push(power() - before);
    // Clears out the replaced piece, so that the gear bag doesn't fill up over the rounds.
    bags.change((draft) => {
      for (const one of draft.slotsIn(pteEquipBag)) if (one) draft.remove(one);
    });
  }
  expect(kept).toEqual(promised);
  // Makes sure that losses are covered too, and not just upgrades.
  expect(promised.filter((gain) => gain < 0).length).toBeGreaterThan(20);
});
