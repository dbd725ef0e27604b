/** A picture that no layout places, for worlds that hold hundreds of them. */
export { Sprite } from 'pixi.js';
