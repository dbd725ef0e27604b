/** Shape of the area in which a node can be touched, if that isn't its rectangle. */
export { Polygon } from 'pixi.js';
