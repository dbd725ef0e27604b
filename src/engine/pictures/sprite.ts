/** A picture that no layout places, for worlds that hold hundreds of them. */
export { type BitmapText, type Container, Sprite } from 'pixi.js';
