import { type Drawing, verticalGradient } from './drawing';
import { gameNamePath } from './game-name';

/**
 * The game's name in metal. `edge` is the colour of its edge, `face` holds the colours of the letters from top to
 * bottom.
 */
export const gameTitleDrawing = (edge: string, ...face: string[]): Drawing => [
  { x: 0, y: 9, parts: [{ d: gameNamePath, line: '#0E1430', width: 26, fill: '#0E1430' }] },
  { d: gameNamePath, line: '#161C38', width: 22, fill: '#161C38' },
  { x: 0, y: 4, parts: [{ d: gameNamePath, line: edge, width: 4, fill: edge }] },
  { d: gameNamePath, fill: verticalGradient(104, 244, ...face) },
];
