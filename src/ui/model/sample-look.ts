import { EquipMainType, EquipSubType, VOCATION } from '../../core/constants/codes';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

const avatarTable = table<{ id: string; race: number; job: number }>(DataFileName.TouXiangData);
const gearTable = table<{ tempId: string; mainType: number; subType: number }>(DataFileName.Equip);

const { BOTH_HANDS, MAIN_HAND, ONE_HAND, OFF_HAND, RANGED } = EquipMainType;
const { BOW, DAGGER, MACE, RELIC, SHIELD, STAFF, SWORD } = EquipSubType;
/** Types of the weapons of each class, in the main hand and in the other one. */
const weaponsOfClass: Readonly<Record<number, readonly (readonly [mainType: number, subType: number])[]>> = {
  [VOCATION.WARRIOR]: [
    [ONE_HAND, SWORD],
    [OFF_HAND, SHIELD],
  ],
  [VOCATION.MAGE]: [[BOTH_HANDS, STAFF]],
  [VOCATION.PRIEST]: [
    [MAIN_HAND, MACE],
    [OFF_HAND, RELIC],
  ],
  [VOCATION.ROGUE]: [
    [ONE_HAND, DAGGER],
    [ONE_HAND, DAGGER],
  ],
  [VOCATION.HUNTER]: [[RANGED, BOW]],
  [VOCATION.PALADIN]: [
    [MAIN_HAND, MACE],
    [OFF_HAND, SHIELD],
  ],
};

/** Appearance for samples: an avatar of that race and class, and the usual weapons. */
export const sampleLook = (race: number, vocation: number) => ({
  touxiangId: avatarTable.all().find((row) => row.race === race && row.job === vocation)?.id ?? '',
  equipList: (weaponsOfClass[vocation] ?? []).map(([mainType, subType]) => ({
    tempId: gearTable.all().find((row) => row.mainType === mainType && row.subType === subType)?.tempId,
  })),
});
