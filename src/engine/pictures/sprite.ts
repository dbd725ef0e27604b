/** Pictures and texts of PixiJS without a layout, for scenes that contain hundreds of them. */
export { type BitmapText, type Container, Sprite } from 'pixi.js';
