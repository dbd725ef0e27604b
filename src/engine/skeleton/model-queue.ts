interface PriorityLoad {
  isPart: (address: string) => boolean;
  over: Promise<void>;
}

const priorityLoads = new Set<PriorityLoad>();

/**
 * Leaves the connection to the models that the player waits for. Others are downloaded once the returned function is
 * called.
 */
export function prioritizeModels(isPart: (address: string) => boolean): () => void {
  let end = () => {};
  const over = new Promise<void>((resolve) => {
    end = resolve;
  });
  const one = { isPart, over };
  priorityLoads.add(one);
  return () => {
    priorityLoads.delete(one);
    end();
  };
}

let queue = Promise.resolve();
const waitForNextTask = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));

/**
 * Returns undefined if the model may be downloaded at once, otherwise a promise that resolves when it may. Models that
 * have waited follow one by one, with frames between them.
 */
export function waitForTurn(address: string): Promise<void> | undefined {
  const before = [...priorityLoads].filter(({ isPart }) => !isPart(address));
  if (!before.length) return undefined;
  return Promise.all(before.map(({ over }) => over)).then(() => {
    queue = queue.then(waitForNextTask);
    return queue;
  });
}
