import { EquipSubType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { getMagicAttrTxt } from './attribute-texts';
import { attributesOf, type GearAttribute, type Piece, ratingPercentage } from './piece';

/** Attribute of a piece, formatted for display. */
export interface GearLine {
  id: string;
  /** Name of the attribute. */
  text: string;
  /** Formatted value: "+12", "10-20". */
  value: string;
  /** Value as a number, for comparisons. */
  amount: number;
  /** Percentage that a rating gives: "0.83%". */
  share?: string;
  /** Grade of a refined attribute. */
  quality?: number;
}

export type GearLines = Readonly<
  Record<'damage' | 'main' | 'speed' | 'specific' | 'additional' | 'refined', GearLine[]>
>;

/** Whether the piece is a weapon. Subtypes from the shield on are for the other hand. */
const isWeapon = ({ row }: Piece): boolean => row.subType < EquipSubType.SHIELD;

/** Attributes of a piece in groups, without those that the player's class never sees. */
export function gearLinesOf(piece: Piece): GearLines {
  const { main, specific, additional, refined } = attributesOf(piece);
  const isRolled = piece.item?.isRandomAttr === 1;
  return {
    damage: isWeapon(piece) ? damageLines(main) : [],
    main: isWeapon(piece) ? [] : main.flatMap((one) => formatAttribute(one, isRolled ? '+' : '')),
    speed: isWeapon(piece) && piece.row.delay ? [speedLine(piece.row.delay)] : [],
    specific: specific.flatMap((one) => formatAttribute(one)),
    additional: additional.flatMap((one) => formatAttribute(one).map(withPercentage)),
    refined: refined.flatMap((one) => formatAttribute(one)),
  };
}

function formatAttribute({ id, value, quality }: GearAttribute, sign = '+'): GearLine[] {
  const [text, shown] = getMagicAttrTxt(id, value, undefined, true, { split: true });
  return text && shown ? [{ id, text, value: sign + shown, amount: Number(value), quality }] : [];
}

/** Range of the damage. Weapons are compared by the average. */
function damageLines(main: readonly GearAttribute[]): GearLine[] {
  const [low, high] = main.flatMap((one) => formatAttribute(one, ''));
  if (main.length !== 2 || !low || !high) return [];
  const amount = (low.amount + high.amount) / 2;
  return [{ id: low.id, text: '\u200B\u200BDMG\u200B\u200B', value: `${low.value}-${high.value}`, amount }];
}

function speedLine(delay: number): GearLine {
  const amount = Math.round(delay / 10) / 100;
  return { id: 'delay', text: 'Speed', value: `${amount}`, amount };
}

function withPercentage(line: GearLine): GearLine {
  const share = ratingPercentage(line.id, line.amount, GlobalData.playerData.level);
  return share === undefined ? line : { ...line, share: `${share.toFixed(2)}%` };
}
