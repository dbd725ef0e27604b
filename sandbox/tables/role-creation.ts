import { VOCATION } from '../../src/core/constants/codes.ts';
import { qualities, textColor } from '../../src/core/constants/colours.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { RoleLookRow, RoleSlotRow } from '../../src/login/roles/tables.ts';
import { races, vocations } from './characters.ts';
import { skinKeyOf } from './skins.ts';
import { addRows } from './tables.ts';

const { good, bad, link } = textColor.vellum;
const tag = {
  damage: ['Damage', bad],
  protection: ['Protection', qualities[3].onVellum],
  healing: ['Healing', good],
  near: ['Close range', qualities[5].onVellum],
  far: ['From afar', qualities[4].onVellum],
  easy: ['Easy to learn', link],
} as const;

/** Description, tags and weapons of each class. */
// biome-ignore format: a table, one row to a line
const classDetails = {
  [VOCATION.WARRIOR]: { does: 'Sword, shield and a rage that grows with every blow.', type: [tag.damage, tag.protection, tag.near, tag.easy], wuqiId: ['E0030001', 'E0030002'] },
  [VOCATION.MAGE]: { does: 'Fire and frost from the far end of the meadow.', type: [tag.damage, tag.far], wuqiId: ['E0030003'] },
  [VOCATION.PRIEST]: { does: 'Heals friends, and burns their enemies.', type: [tag.healing, tag.damage, tag.far], wuqiId: ['E0030004'] },
  [VOCATION.ROGUE]: { does: 'Two daggers, quick feet, and nobody saw a thing.', type: [tag.damage, tag.near], wuqiId: ['E0030005', 'E0030005'] },
  [VOCATION.HUNTER]: { does: 'A bow for what is far, a spear for what comes near.', type: [tag.damage, tag.far, tag.easy], wuqiId: ['E0030006'] },
  [VOCATION.PALADIN]: { does: 'Hammer and light: stands in front, protects and heals.', type: [tag.protection, tag.healing, tag.near], wuqiId: ['E0030007', 'E0030008'] },
} as const satisfies Record<number, Pick<RoleLookRow, 'type' | 'wuqiId'> & { does: string }>;

/** Returns the ids of a class's weapons, main hand first. */
export const weaponsOf = (vocation: number): readonly string[] =>
  classDetails[vocation as keyof typeof classDetails]?.wuqiId ?? [];

/** Texts about each class, by race, in the order of the classes. */
const sayings = {
  human: [
    'Humans learn to fight on the town wall, before breakfast.',
    'The mages’ academy has burnt down nine times.',
    'Every village bell is rung by a priest.',
    'The best rogues were once caught stealing apples.',
    'Human hunters never get lost. Their hounds see to that.',
    'Paladins swear an oath at dawn, and still mean it at dusk.',
  ],
  sylvan: [
    'Sylvans fight as branches do in a storm.',
    'Old trees teach Sylvans their spells, if asked kindly.',
    'Sylvan songs close wounds, and open buds.',
    'Leaves do not rustle where Sylvans walk.',
    'Sylvans ask the tree before they cut an arrow.',
    'Sylvans guard a grove that nobody else can find.',
  ],
  dwarf: [
    'Dwarves call a fight exercise between two meals.',
    'Dwarves keep their fire in the beard, where it is warm.',
    'Dwarves shout their blessings, to be on the safe side.',
    'Nobody looks down, and that is how dwarves do it.',
    'Dwarves shoot once, then argue about the distance.',
    'Dwarves inherit the hammer, and the stubbornness.',
  ],
  tinker: [
    'Tinkers add a spring to the sword, and one to the boots.',
    'Tinker magic only explodes when it should. Mostly.',
    'Tinkers oil your joints while they heal your knees.',
    'No lock lasts longer than a Tinker’s tea break.',
    'The bow aims by itself. The Tinker takes the credit.',
    'Tinker armor has pockets, with something useful in each.',
  ],
  ashborn: [
    'The Ashborn never let their blades cool.',
    'The Ashborn come from embers, and still talk to them.',
    'What burns down, the Ashborn make grow again.',
    'The Ashborn come with the smoke, and go with it.',
    'The Ashborn read the wind in falling ash.',
    'The Ashborn fight by the last glow of a fire.',
  ],
  fenfolk: [
    'Fenfolk stand where others sink.',
    'The mist obeys the Fenfolk, when it feels like it.',
    'Every herb in the fen owes the Fenfolk a favour.',
    'Still water, a ripple, and the fight is over.',
    'Fenfolk wait three days for a shot, and never miss.',
    'Fenfolk carry a lantern for all who have lost the way.',
  ],
  stonehorn: [
    'Stonehorns greet each other with a charge.',
    'Stonehorns carve their spells in rock, so that they hold.',
    'Stonehorn drums heal the wounded, and wake the neighbours.',
    'Stonehorns have large shoulders, and very soft feet.',
    'Stonehorns follow the same herd all year round.',
    'The mesa is very old. Stonehorns mean to outlast it.',
  ],
} as const satisfies Record<(typeof races)[number], readonly string[]>;

addRows<RoleLookRow>(
  DataFileName.CreateRoleConfigData,
  races.flatMap((people, race) =>
    Object.entries(classDetails).map(([vocation, { does, type, wuqiId }], place) => ({
      id: `${race + 1}${vocation}`,
      jobDesc: `${does} ${sayings[people][place]}`,
      imgbg: `home_${people}`,
      imgJobType: `sign_${vocations[place]}`,
      pifuId: skinKeyOf(race + 1, place + 1),
      type,
      wuqiId,
    })),
  ),
);

addRows<RoleSlotRow>(
  DataFileName.CreateRoleData,
  Array.from({ length: 8 }, (_, place) => ({
    id: `${place + 1}`,
    needcount: place === 2 ? 2 : null,
    needlv: place === 2 ? 30 : null,
  })),
);
