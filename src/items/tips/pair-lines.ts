import { MyUtils } from '../../core/my-utils';
import type { GearLine, GearLines } from '../model/gear-lines';

/** An attribute of the viewed piece beside the same one of the worn piece. */
export interface PairedLine {
  text: string;
  worn?: GearLine;
  viewed?: GearLine;
  /** By how much it grows, or shrinks. */
  change: number;
}

export interface LineGroup {
  title: 'Base' | 'Additional' | 'Refined';
  lines: readonly PairedLine[];
}

/** What only the worn piece has comes last, as a loss. */
function pairLines(viewed: readonly GearLine[], worn: readonly GearLine[] = []): PairedLine[] {
  const rest = [...worn];
  const paired = viewed.map((line): PairedLine => {
    const place = rest.findIndex(({ id }) => id === line.id);
    const [other] = place < 0 ? [] : rest.splice(place, 1);
    return { text: line.text, viewed: line, worn: other, change: line.amount - (other?.amount ?? 0) };
  });
  return [...paired, ...rest.map((line) => ({ text: line.text, worn: line, change: -line.amount }))];
}

const NUMBERS = /[\d.]+/g;

/** "10-20" and "5-8" are "15-28". */
function addValues(one: string, other: string): string {
  const more = other.match(NUMBERS) ?? [];
  let place = 0;
  return one.replace(NUMBERS, (number) => `${MyUtils.numFloatSub(Number(number), -Number(more[place++]))}`);
}

/** What two worn pieces give together. */
function sumUp(lines: readonly GearLine[]): GearLine[] {
  const sums = new Map<string, GearLine>();
  for (const line of lines) {
    const known = sums.get(line.id);
    const sum = known && {
      amount: known.amount + line.amount,
      value: addValues(known.value, line.value),
      share: line.share && addValues(known.share ?? '', line.share),
    };
    sums.set(line.id, { ...line, ...known, ...sum });
  }
  return [...sums.values()];
}

const basicsOf = ({ damage, main, speed, specific }: GearLines): GearLine[] => [
  ...damage,
  ...main,
  ...speed,
  ...specific,
];

/** In the order in which a tip shows them. Refined attributes come from the smith and not with the piece: no change. */
export function groupLines(viewed: GearLines, worn: readonly GearLines[] = []): LineGroup[] {
  // A second blade makes nobody slower.
  const wornBasics = worn.flatMap((lines, hand) => basicsOf(hand ? { ...lines, speed: [] } : lines));
  const groups: LineGroup[] = [
    { title: 'Base', lines: pairLines(basicsOf(viewed), sumUp(wornBasics)) },
    { title: 'Additional', lines: pairLines(viewed.additional, sumUp(worn.flatMap(({ additional }) => additional))) },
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
