/*
 * Builds the goals of every adventure zone and adds them to one table for each faction. `goalsOf`
 * looks up a zone's monsters, plant and NPCs, and `goals` adds ids and defaults to what it
 * returns. All this happens while the module loads, so the tables of monsters and NPCs must be
 * filled by then, which is why `npcs.ts` is imported for its effect alone. A zone's place in
 * `adventureZones` decides how large its rewards are and which gear it gives.
 */
import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../src/core/tables/rows.ts';
import { type GoalRewards, type GoalRow, rewardGroup } from '../../src/hud/adventure/goal-table.ts';
import { patches } from './gatherables.ts';
import { GearQuality, gearId } from './gear.ts';
import { gearKindByName } from './gear-kinds.ts';
import { goods } from './items.ts';
import { type GroundRow, monsterRow } from './monsters.ts';
import './npcs.ts';
import { addRows, tables } from './tables.ts';

const { areaAward, roleAward, listAward } = rewardGroup;

/** Zones of each faction by the levels of their monsters. Harbours are left out, as they have no monsters. */
export const adventureZones = [
  ['m1001', 'm1002', 'm1005', 'm1003', 'm1006', 'm1007', 'm1008'],
  ['m2001', 'm2002', 'm2003', 'm2004', 'm2005', 'm2006', 'm1008'],
] as const;

const { RARE, EPIC } = GearQuality;
const jewel = (kind: string, lv: number, quality: number): string =>
  gearId({ set: ItemIndex.bodyEquip1, lv, quality, kind: gearKindByName(kind) });
/** Gear for the character in each zone. Every class can wear it. */
export const zoneGear = [
  jewel('Necklace', 1, RARE),
  'E0010002',
  jewel('Charm', 10, RARE),
  'F0010002',
  jewel('Necklace', 20, EPIC),
  jewel('Cloak', 30, EPIC),
  jewel('Ring', 40, EPIC),
];

/** Numbers of claimed list rewards that unlock the character's reward, and the zone's reward. */
const CLAIMS_FOR_CHARACTER_REWARD = 3;
/**
 * Must equal the number of list goals in `goalsOf` (three hunts, the plant and the talk), because
 * the description says “all”.
 */
const CLAIMS_FOR_ZONE_REWARD = 5;

const grounds = tables.get(DataFileName.MonsterPointData) as readonly GroundRow[];
const people = tables.get(DataFileName.Npc) as readonly NpcRow[];

/**
 * Optional fields get their defaults in `goals`.
 */
type Goal = Pick<GoalRow, 'desc' | 'finishCondition'> & Partial<GoalRow> & { finishConditionPars: readonly string[] };

/**
 * The monster's id comes before the count here, while the other conditions in `goalsOf` take the
 * count first.
 */
const huntGoal = ({ id }: GroundRow, count: number, awards: GoalRewards): Goal => ({
  desc: `Defeat: ${monsterRow(id).name}`,
  finishCondition: 'F_KillMonsterByTid',
  finishConditionPars: [id, `${count}`],
  cmd: ['monster', id],
  awards,
});

/** Goals of a zone: its three kinds of monsters, its plant, its NPCs, and the two rewards for reaching them. */
function goalsOf(mapId: string, i: number): Goal[] {
  const number = mapId.slice(1);
  // The order in the table decides which monster is hunted for which reward. A zone with fewer
  // than three would make `huntGoal` throw while loading, and a fourth would be ignored.
  const [first, second, third] = grounds.filter((ground) => ground.mapId === mapId) as [
    GroundRow,
    GroundRow,
    GroundRow,
  ];
  // Every zone needs a patch of plants, or loading fails here. If it has several, the first
  // counts.
  const { plant, x, y } = patches.find((patch) => patch.mapId === mapId)!;
  const count = people.filter((person) => person.mapId === mapId).length;
  // The order matters, as the ids in `goals` end with the place in this list: a goal inserted in
  // front would shift those after it. For `m1002`, `i` is 1, so the first hunt has the id
  // `MX110021` and gives 200 * 2 = 400 gold, and the zone's reward includes 40 bound diamonds.
  return [
    huntGoal(first, 10, [[goods.boundGold, `${200 * (i + 1)}`]]),
    huntGoal(second, 10, [[goods.healthPotion, '5']]),
    huntGoal(third, 5, [[goods.manaPotion, '5']]),
    {
      desc: `Gather: ${plant.name}`,
      finishCondition: 'F_Gather',
      finishConditionPars: ['5', plant.id],
      cmd: ['goto', mapId, `${x}`, `${y}`],
      awards: [[goods.refineStone, `${i + 1}`]],
    },
    {
      desc: 'Talk to everybody here',
      finishCondition: 'F_Talk',
      finishConditionPars: [`${count}`, mapId],
      cmd: ['people', mapId],
      awards: [[goods.wayHome, '1']],
    },
    {
      group: roleAward,
      desc: `Finish any ${CLAIMS_FOR_CHARACTER_REWARD}`,
      finishCondition: 'F_Claim',
      finishConditionPars: [`${CLAIMS_FOR_CHARACTER_REWARD}`, number],
      specialAward: [[zoneGear[i]!, '1']],
    },
    {
      group: areaAward,
      desc: `Finish all ${CLAIMS_FOR_ZONE_REWARD}`,
      finishCondition: 'F_Claim',
      finishConditionPars: [`${CLAIMS_FOR_ZONE_REWARD}`, number],
      normalAward: [
        [goods.wayHome, '3'],
        [goods.boundDiamonds, `${20 * (i + 1)}`],
      ],
    },
  ];
}

/** Goals of the zones, by faction. */
export const goals: readonly (readonly GoalRow[])[] = adventureZones.map((journey, faction) =>
  journey.flatMap((mapId, i) =>
    goalsOf(mapId, i).map((goal, place) => ({
      id: `MX${faction + 1}${mapId.slice(1)}${place + 1}`,
      mapId: Number(mapId.slice(1)),
      group: listAward,
      cmd: [],
      awards: [],
      specialAward: [],
      normalAward: [],
      ...goal,
    })),
  ),
);

// `m1008` belongs to both journeys, so its goals are in both tables, with ids that differ in the
// faction's digit.
addRows<GoalRow>(DataFileName.maoXianData, goals[0]!);
addRows<GoalRow>(DataFileName.maoXianDataBuLuo, goals[1]!);
