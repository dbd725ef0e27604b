interface Rush {
  isPart: (address: string) => boolean;
  over: Promise<void>;
}

const rushes = new Set<Rush>();

/** Leaves the line to what the player waits for: other models are fetched when it is over. */
export function rush(isPart: (address: string) => boolean): () => void {
  let end = () => {};
  const over = new Promise<void>((resolve) => {
    end = resolve;
  });
  const one = { isPart, over };
  rushes.add(one);
  return () => {
    rushes.delete(one);
    end();
  };
}

let line = Promise.resolve();
const pause = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));

/** Nothing when it is the model's turn already. Those that have waited come one by one, with frames between them. */
export function turnOf(address: string): Promise<void> | undefined {
  const before = [...rushes].filter(({ isPart }) => !isPart(address));
  if (!before.length) return undefined;
  return Promise.all(before.map(({ over }) => over)).then(() => {
    line = line.then(pause);
    return line;
  });
}
