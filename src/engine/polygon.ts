/** The area of a node that isn't a rectangle. */
export { Polygon } from 'pixi.js';
