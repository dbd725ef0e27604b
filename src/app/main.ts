import { startGame } from '../engine/game';
import { openKit } from '../ui/kit/start';

async function main(): Promise<void> {
  await startGame(document.body);
  await openKit();
}

void main();
