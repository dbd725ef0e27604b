import { BodyEquipParts, EquipMainType, EquipSubType, VOCATION } from '../../core/constants/codes';
import { TextureCache } from '../../core/content/texture-cache';
import type { WornPiece } from '../../core/record/worn-looks';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { Hold } from '../../engine/pictures/assets';
import type { SpineComponent } from './spine-component';

/** Equipment that can be seen. */
export interface WeaponRow {
  tempId: string;
  /** Its picture in `images/weapon/`, or the name of its look on a body. */
  modelId: string;
  mainType: number;
  subType: number;
}

/** By the places of a worn set; an empty place may be missing. */
export type WornItems = readonly (WornPiece | null | undefined)[];

/** The ids of what is in the main hand and in the other one. Fights go by these, whatever they look like. */
export const inHands = (items: WornItems) =>
  [items[BodyEquipParts.ZHUSHOU]?.tempId, items[BodyEquipParts.FUSHOU]?.tempId] as const;

const weaponTable = table<WeaponRow>(DataFileName.Equip);

const HANDS = ['wq_zhu', 'wq_fu', 'dun'];
/** In the hand, and on the back. A hunter carries both weapons. */
const POLEARM = ['changbing', 'changbing_h'];
const BOW = ['gong', 'gong_h'];

const { TOUKUI, JIANBANG, YIFU, SHOUTAO, KUZI, XIEZI } = BodyEquipParts;
const BODY = [TOUKUI, JIANBANG, YIFU, SHOUTAO, KUZI, XIEZI];

/** The skins of a model for what is worn on the body, such as "2/crown". Plain armour has none. */
const clothesOf = (looks: readonly string[]): string[] =>
  BODY.flatMap((place) => {
    const look = weaponTable.get(looks[place] ?? '')?.modelId;
    return look ? [`${place}/${look}`] : [];
  });

/** What a character's model holds in its hands, and wears over its own clothes. */
export class Weapons {
  private holds: Hold[] = [];

  constructor(private readonly model: SpineComponent) {}

  /** Equipment by its ids and places; without any the hands are empty, but a hunter's never. */
  wear(vocation: number, looks: readonly string[]): void {
    const isHunter = vocation === VOCATION.HUNTER;
    const [main, off] = [BodyEquipParts.ZHUSHOU, BodyEquipParts.FUSHOU].map((hand) =>
      weaponTable.get(looks[hand] ?? ''),
    );
    this.release();
    this.model.skeleton.clothes = clothesOf(looks);
    this.put('nothing', isHunter ? [...HANDS, ...BOW, ...POLEARM] : HANDS);
    if (isHunter) {
      const isBow = main?.mainType === EquipMainType.RANGED;
      this.fetch((isBow && main.modelId) || 'gong1', ['gong']);
      this.fetch((!isBow && main?.modelId) || 'changbing1', POLEARM);
    } else if (main) {
      this.fetch(main.modelId, ['wq_zhu']);
    }
    if (off) this.fetch(off.modelId, [off.subType === EquipSubType.SHIELD ? 'dun' : 'wq_fu']);
  }

  /** Gives the pictures back, which the model must not show any longer. */
  release(): void {
    for (const hold of this.holds) hold.release();
    this.holds = [];
  }

  private fetch(name: string, slots: readonly string[]): void {
    const { resId } = this.model;
    const hold = TextureCache.getInstance().loadRemoteTexture(`images/weapon/${name}.png`, (_, picture) => {
      if (resId === this.model.resId) this.put(picture, slots);
    });
    this.holds.push(hold);
  }

  private put(picture: Parameters<SpineComponent['setSlotTexture']>[1], slots: readonly string[]): void {
    for (const slot of slots) if (this.model.findSlot(slot)) this.model.setSlotTexture(slot, picture);
  }
}
