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

/** Nothing when it is the model's turn already. */
export function turnOf(address: string): Promise<unknown> | undefined {
  const before = [...rushes].filter(({ isPart }) => !isPart(address));
  return before.length ? Promise.all(before.map(({ over }) => over)) : undefined;
}
