import { BodyEquipParts, EquipMainType, EquipSubType, VOCATION } from '../../core/constants/codes';
import { TextureCache } from '../../core/content/texture-cache';
import type { WornPiece } from '../../core/record/worn-looks';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { AssetHold } from '../../engine/pictures/assets';
import type { SpineComponent } from './spine-component';

/** Gear that is visible on a character. */
export interface WeaponRow {
  tempId: string;
  /** Name of the picture in `images/weapon/`, or for armour of the skin on a body. */
  modelId: string;
  mainType: number;
  subType: number;
}

/** Worn gear by its slots. Empty slots may be missing. */
export type WornItems = readonly (WornPiece | null | undefined)[];

/** Ids of the items in both hands. Fights depend on these items, not on their appearance. */
export const heldWeaponIds = (items: WornItems) =>
  [items[BodyEquipParts.ZHUSHOU]?.tempId, items[BodyEquipParts.FUSHOU]?.tempId] as const;

const weaponTable = table<WeaponRow>(DataFileName.Equip);

const HAND_SLOTS = ['wq_zhu', 'wq_fu', 'dun'];
/** Slots of the model in the hand and on the back. Hunters carry both weapons. */
const POLEARM_SLOTS = ['changbing', 'changbing_h'];
const BOW_SLOTS = ['gong', 'gong_h'];

const { TOUKUI, JIANBANG, YIFU, SHOUTAO, KUZI, XIEZI } = BodyEquipParts;
const BODY_SLOTS = [TOUKUI, JIANBANG, YIFU, SHOUTAO, KUZI, XIEZI];

/** Skins of a model for worn armour, such as "2/crown". Plain armour has none. */
const clothingSkins = (looks: readonly string[]): string[] =>
  BODY_SLOTS.flatMap((place) => {
    const look = weaponTable.get(looks[place] ?? '')?.modelId;
    return look ? [`${place}/${look}`] : [];
  });

/** Weapons in the hands of a character's model, and armour over its clothes. */
export class Weapons {
  private holds: AssetHold[] = [];

  constructor(private readonly model: SpineComponent) {}

  /**
   * Shows gear by its ids, in the order of the slots. Without weapons the hands are empty, but a hunter's never are.
   */
  wear(vocation: number, looks: readonly string[]): void {
    const isHunter = vocation === VOCATION.HUNTER;
    const [main, off] = [BodyEquipParts.ZHUSHOU, BodyEquipParts.FUSHOU].map((hand) =>
      weaponTable.get(looks[hand] ?? ''),
    );
    this.release();
    this.model.skeleton.clothes = clothingSkins(looks);
    this.setPicture('nothing', isHunter ? [...HAND_SLOTS, ...BOW_SLOTS, ...POLEARM_SLOTS] : HAND_SLOTS);
    if (isHunter) {
      const isBow = main?.mainType === EquipMainType.RANGED;
      this.loadPicture((isBow && main.modelId) || 'gong1', ['gong']);
      this.loadPicture((!isBow && main?.modelId) || 'changbing1', POLEARM_SLOTS);
    } else if (main) {
      this.loadPicture(main.modelId, ['wq_zhu']);
    }
    if (off) this.loadPicture(off.modelId, [off.subType === EquipSubType.SHIELD ? 'dun' : 'wq_fu']);
  }

  /** Releases the pictures, which the model must not show any longer. */
  release(): void {
    for (const hold of this.holds) hold.release();
    this.holds = [];
  }

  private loadPicture(name: string, slots: readonly string[]): void {
    const { resId } = this.model;
    const hold = TextureCache.getInstance().loadRemoteTexture(`images/weapon/${name}.png`, (_, picture) => {
      if (resId === this.model.resId) this.setPicture(picture, slots);
    });
    this.holds.push(hold);
  }

  private setPicture(picture: Parameters<SpineComponent['setSlotTexture']>[1], slots: readonly string[]): void {
    for (const slot of slots) if (this.model.findSlot(slot)) this.model.setSlotTexture(slot, picture);
  }
}
