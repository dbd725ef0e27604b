declare module 'virtual:game-icons' {
  /** Path data of each shape by name. */
  const shapes: Record<string, string>;
  export default shapes;
}

declare module 'virtual:client' {
  export const startClient: typeof import('../../src/app/testing/client').startClient;
}
