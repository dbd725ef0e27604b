import { Registry } from '../../core/registry';

interface GmWord {
  /**
   * How an input is recognised as this command. `input`: the input equals the word. `part`: the input contains the
   * word. `cmd`: the word is the command of the row, or was typed into any other row.
   */
  match: 'input' | 'part' | 'cmd';
  /** Receives what follows the first comma of the input. With `match: 'cmd'`, receives the whole input. */
  run: (argument: string) => void;
}

/** GM commands that the client runs itself. All others are sent to the server. */
export const gmWords = new Registry<string, GmWord>();

/** Runs a GM command in the client. Returns false if the command is one for the server. */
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
