export type Hex = `#${string}`;

export const INK: Hex = '#161c38';
const SHADE: Hex = '#3a2560';
const LIGHT: Hex = '#fff4d6';

export const channels = (colour: Hex): [red: number, green: number, blue: number] => {
  const value = parseInt(colour.slice(1, 7), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
};

const toHexByte = (value: number) => Math.round(value).toString(16).padStart(2, '0');

export function mixColours(from: Hex, to: Hex, amount: number): Hex {
  const target = channels(to);
  return `#${channels(from)
    .map((value, i) => toHexByte(value + (target[i]! - value) * amount))
    .join('')}`;
}

/** Darker colours lean to violet and lighter ones to cream: black and white would look dirty. */
export const darker = (colour: Hex, amount = 0.36) => mixColours(colour, SHADE, amount);
export const lighter = (colour: Hex, amount = 0.4) => mixColours(colour, LIGHT, amount);

export const withAlpha = (colour: Hex, alpha: number): Hex =>
  `${colour}${toHexByte(255 * Math.min(1, Math.max(0, alpha)))}`;
