declare module 'virtual:game-icons' {
  /** The path data of each shape, by its name. */
  const shapes: Record<string, string>;
  export default shapes;
}

declare module 'virtual:client' {
  export const startClient: typeof import('../../src/app/testing/client').startClient;
}
