import { VOCATION } from '../../src/core/constants/codes.ts';
import { qualities, textColor } from '../../src/core/constants/colours.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { RoleLookRow, RoleSlotRow } from '../../src/login/roles/tables.ts';
import { peoples, vocations } from './characters.ts';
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

/** What a vocation does, and with what. */
// biome-ignore format: a table, one row to a line
const crafts = {
  [VOCATION.WARRIOR]: { does: 'Sword, shield and a rage that grows with every blow.', type: [tag.damage, tag.protection, tag.near, tag.easy], wuqiId: ['E0030001', 'E0030002'] },
  [VOCATION.MAGE]: { does: 'Fire and frost from the far end of the meadow.', type: [tag.damage, tag.far], wuqiId: ['E0030003'] },
  [VOCATION.PRIEST]: { does: 'Mends friends, and burns what would hurt them.', type: [tag.healing, tag.damage, tag.far], wuqiId: ['E0030004'] },
  [VOCATION.ROGUE]: { does: 'Two daggers, quick feet, and nobody saw a thing.', type: [tag.damage, tag.near], wuqiId: ['E0030005', 'E0030005'] },
  [VOCATION.HUNTER]: { does: 'A bow for what is far, a spear for what comes near.', type: [tag.damage, tag.far, tag.easy], wuqiId: ['E0030006'] },
  [VOCATION.PALADIN]: { does: 'Hammer and light: stands in front, and keeps all standing.', type: [tag.protection, tag.healing, tag.near], wuqiId: ['E0030007', 'E0030008'] },
} as const satisfies Record<number, Pick<RoleLookRow, 'type' | 'wuqiId'> & { does: string }>;

/** Main hand first. */
export const weaponsOf = (vocation: number): readonly string[] => crafts[vocation as keyof typeof crafts]?.wuqiId ?? [];

/** What the people at home say of each vocation, in the order of their numbers. */
const sayings = {
  human: [
    'Humans learn it on the town wall, before breakfast.',
    'The academy has been rebuilt nine times, always larger.',
    'Every village bell is rung by a priest.',
    'The best ones were once caught stealing apples.',
    'Their hounds know the way home, even when they do not.',
    'They swear an oath at dawn, and mean it at dusk.',
  ],
  sylvan: [
    'Sylvans fight as branches do in a storm.',
    'The oldest trees remember the spells, if asked kindly.',
    'Their songs close wounds, and open buds.',
    'Leaves do not rustle where they walk.',
    'Each arrow is a twig that was given, never taken.',
    'They guard a grove that nobody else can find.',
  ],
  dwarf: [
    'Dwarves call it exercise between two meals.',
    'They keep their fire in the beard, where it is warm.',
    'A blessing counts double when it is shouted.',
    'Nobody looks down, and that is the trick.',
    'Dwarves shoot once, then argue about the distance.',
    'The hammer is an heirloom, and so is the stubbornness.',
  ],
  tinker: [
    'Tinkers add a spring to the sword, and one to the boots.',
    'It only explodes when it is supposed to, mostly.',
    'They oil your joints while they heal your knees.',
    'No lock has ever held out for a whole tea break.',
    'The bow aims by itself. They take the credit.',
    'Armor with pockets, and something useful in each.',
  ],
  ashborn: [
    'The Ashborn cool their blades in nothing at all.',
    'They were born of embers, and talk to them still.',
    'What burns down, they teach to grow again.',
    'Smoke comes and goes, and they go with it.',
    'They read the wind by the way ash falls.',
    'Their light is the last glow, which lasts longest.',
  ],
  fenfolk: [
    'Fenfolk stand where others sink.',
    'The mist does as they say, when it feels like it.',
    'Every herb in the fen owes them a favour.',
    'Still water, a ripple, and it is over.',
    'Fenfolk wait three days for a shot, and never miss.',
    'They carry a lantern for all who have lost the way.',
  ],
  stonehorn: [
    'Stonehorns greet each other with a charge.',
    'They write their spells in rock, so that they hold.',
    'The drums that heal are the same that wake the dead.',
    'Large shoulders, small steps, no sound.',
    'They follow a herd from one end of the year to the other.',
    'The mesa has stood for ever. They mean to outlast it.',
  ],
} as const satisfies Record<(typeof peoples)[number], readonly string[]>;

addRows<RoleLookRow>(
  DataFileName.CreateRoleConfigData,
  peoples.flatMap((people, race) =>
    Object.entries(crafts).map(([vocation, { does, type, wuqiId }], place) => ({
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
