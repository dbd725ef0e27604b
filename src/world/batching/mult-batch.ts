/** The switch for drawing with several textures at once. It stays off: PixiJS does that by itself. */
export const MultBatch2D = {
  enable: false,
  parent: null,
  textures: [],
  incID: 0,
  count: 0,
  hash: 0,
  reset(): void {
    this.incID += this.count;
    this.count = 0;
  },
};
