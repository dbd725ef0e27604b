import { MyUtils } from '../../core/my-utils';
import type { GearLine, GearLines } from '../model/gear-lines';

/** An attribute of the viewed piece beside the same one of the worn piece. */
export interface PairedLine {
  text: string;
  worn?: GearLine;
  viewed?: GearLine;
  /** Difference between the two values. */
  change: number;
}

export interface LineGroup {
  title: 'Base' | 'Additional' | 'Refined';
  lines: readonly PairedLine[];
}

/** Pairs the attributes of two pieces. Those that only the worn piece has come last, as a loss. */
function pairLines(viewed: readonly GearLine[], worn: readonly GearLine[] = []): PairedLine[] {
  const rest = [...worn];
  const paired = viewed.map((line): PairedLine => {
    const place = rest.findIndex(({ id }) => id === line.id);
    const [other] = place < 0 ? [] : rest.splice(place, 1);
    return { text: line.text, viewed: line, worn: other, change: line.amount - (other?.amount ?? 0) };
  });
  return [...paired, ...rest.map((line) => ({ text: line.text, worn: line, change: -line.amount }))];
}

const NUMBER_PATTERN = /[\d.]+/g;

/** Adds the numbers in two texts: "10-20" and "5-8" give "15-28". */
function addNumbersInTexts(one: string, other: string): string {
  const more = other.match(NUMBER_PATTERN) ?? [];
  let place = 0;
  return one.replace(NUMBER_PATTERN, (number) => `${MyUtils.numFloatSub(Number(number), -Number(more[place++]))}`);
}

/** Attributes of two worn pieces together. */
function sumLines(lines: readonly GearLine[]): GearLine[] {
  const sums = new Map<string, GearLine>();
  for (const line of lines) {
    const known = sums.get(line.id);
    const sum = known && {
      amount: known.amount + line.amount,
      value: addNumbersInTexts(known.value, line.value),
      share: line.share && addNumbersInTexts(known.share ?? '', line.share),
    };
    sums.set(line.id, { ...line, ...known, ...sum });
  }
  return [...sums.values()];
}

const basicAttributeLines = ({ damage, main, speed, specific }: GearLines): GearLine[] => [
  ...damage,
  ...main,
  ...speed,
  ...specific,
];

/**
 * Pairs of attributes in the groups of the tooltip. Refined attributes show no difference, as they come from the forge,
 * not with the piece.
 */
export function groupLines(viewed: GearLines, worn: readonly GearLines[] = []): LineGroup[] {
  // The attack speed of a second weapon doesn't count.
  const wornBasics = worn.flatMap((lines, hand) => basicAttributeLines(hand ? { ...lines, speed: [] } : lines));
  const groups: LineGroup[] = [
    { title: 'Base', lines: pairLines(basicAttributeLines(viewed), sumLines(wornBasics)) },
    {
      title: 'Additional',
      lines: pairLines(viewed.additional, sumLines(worn.flatMap(({ additional }) => additional))),
    },
    {
      title: 'Refined',
      lines: pairLines(
        viewed.refined,
        worn.flatMap(({ refined }) => refined),
      ).map((line) => ({ ...line, change: 0 })),
    },
  ];
  return groups.filter(({ lines }) => lines.length);
}
