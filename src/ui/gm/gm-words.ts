import { Registry } from '../../core/registry';

interface GmWord {
  /** Where the word stands: it is the whole input, a part of it, or the command of the row, which any row takes as well. */
  match: 'input' | 'part' | 'cmd';
  /** Gets what follows the first comma; for a row's command, the whole input. */
  run: (argument: string) => void;
}

/** Orders of the GM dialog that the client carries out by itself. Every other one goes to the server. */
export const gmWords = new Registry<string, GmWord>();

/** Carries out an order, unless it is for the server. */
export function runGmWord(cmd: string, input: string): boolean {
  const words = gmWords.entries();
  const found =
    words.find(([word, { match }]) =>
      match === 'input' ? input === word : match === 'part' && input.includes(word),
    ) ?? words.find(([word, { match }]) => match === 'cmd' && [cmd, input].includes(word));
  if (!found) return false;
  const [, { match, run }] = found;
  run(match === 'cmd' ? input : (input.split(/[,，]/)[1] ?? ''));
  return true;
}
