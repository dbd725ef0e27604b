/** Settings for drawing with several textures at once. They aren't used, because PixiJS does that itself. */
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
