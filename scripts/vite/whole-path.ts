/** Numbers that follow each command of a path. */
const LENGTHS: Readonly<Record<string, number>> = { m: 2, l: 2, h: 1, v: 1, c: 6, s: 4, q: 4, t: 2, a: 7, z: 0 };

type Point = readonly [x: number, y: number];

/** Moves each point of an SVG path to the next whole one: it travels in half as many bytes, and no errors add up. */
export function wholePath(path: string): string {
  let pen: Point = [0, 0];
  let start = pen;
  let whole = '';
  for (const [all, letter = '', list = ''] of path.matchAll(/([a-z])([^a-z]*)/gi)) {
    const command = letter.toLowerCase();
    const length = LENGTHS[command];
    const numbers = readNumbers(list, command === 'a');
    if (length === undefined || numbers.length % (length || 1)) throw new Error(`a path with "${all}"`);
    const moved: number[] = [];
    for (let i = 0; i < numbers.length; i += length) {
      const places = numbers.slice(i, i + length);
      // Only the end of an arc is a place.
      if (command === 'a') moved.push(...places.splice(0, 5).map(Math.round));
      const from = letter === command ? pen : [0, 0];
      const to: [number, number] = [...pen];
      for (const [j, place] of places.entries()) {
        const axis = command === 'v' ? 1 : command === 'h' ? 0 : j % 2 ? 1 : 0;
        to[axis] = from[axis]! + place;
        moved.push(Math.round(to[axis]) - Math.round(pen[axis]));
      }
      pen = to;
      if (command === 'm' && !i) start = pen;
    }
    if (command === 'z') pen = start;
    whole += command + moved.join(' ').replaceAll(' -', '-');
  }
  return whole;
}

/** The two flags of an arc may stand side by side, without anything between them. */
function readNumbers(list: string, isArc: boolean): number[] {
  const numbers: number[] = [];
  const number = /[\s,]*([+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?)/y;
  const flag = /[\s,]*([01])/y;
  for (let at = 0; ; ) {
    const kind = isArc && [3, 4].includes(numbers.length % 7) ? flag : number;
    kind.lastIndex = at;
    const found = kind.exec(list);
    if (!found) return numbers;
    numbers.push(Number(found[1]));
    at = kind.lastIndex;
  }
}
