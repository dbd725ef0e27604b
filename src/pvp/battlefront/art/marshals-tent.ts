/*
 * Paints a tent before mountains at dusk, in the colours of the given cloth. The function takes
 * the cloth first and returns the painter for a width and height. Later shapes cover earlier ones,
 * so the list runs from the sky to the banners in front.
 */
import { banner, type Cloth } from '../../../ui/kit/art/banner';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { raysPath } from '../../../ui/kit/art/rays';

/**
 * Each pair holds the light colour for the top of the tent and the dark one for its foot.
 */
const tentColors = {
  azure: ['#4B6FB4', '#2A4486'],
  ruby: ['#B8505A', '#7C2A42'],
  teal: ['#2F8A8A', '#16504F'],
} as const;

/** Picture of the marshal's tent, in the evening after the last battle of the week. */
export const paintMarshalsTent =
  (cloth: Cloth) =>
  (width: number, height: number): Drawing => {
    // The ground begins 118 above the lower edge, at 682 for a height of 800.
    const [middle, ground] = [width / 2, height - 118];
    const [light, dark] = tentColors[cloth];
    // The peaks keep fixed places from the left, and only the last point follows the width.
    const mountains = `M0 ${ground - 40}L90 ${ground - 130}L190 ${ground - 52}L300 ${ground - 96}L430 ${ground - 30}L560 ${ground - 112}L${width} ${ground - 44}V${height}H0Z`;
    // The tip and the eaves are measured from the top but the feet from the ground, so a taller
    // picture gets longer walls. The feet reach 8 below the ground line, where the ground painted
    // later covers their outline.
    const tent = `M${middle - 258} ${ground + 8}L${middle - 190} 150Q${middle - 60} 96 ${middle} 26Q${middle + 60} 96 ${middle + 190} 150L${middle + 258} ${ground + 8}Z`;
    // Starts and ends at the eaves, 190 to either side at 150, so it has to move together with the
    // tent.
    const hem = `M${middle - 190} 150Q${middle} 196 ${middle + 190} 150L${middle + 178} 178Q${middle} 226 ${middle - 178} 178Z`;
    // The top of the door at 214 is also where its gradient starts.
    const door = `M${middle - 112} ${ground + 8}Q${middle - 96} 240 ${middle} 214Q${middle + 96} 240 ${middle + 112} ${ground + 8}Z`;
    return [
      { d: rect(0, 0, width, height), fill: verticalGradient(0, ground, '#2C3672', '#7B6CA8', '#F3BE92') },
      { d: raysPath(middle, ground - 150, 18, width), fill: '#FFFFFF', alpha: 0.12 },
      { d: mountains, fill: '#57508A' },
      { d: tent, line: '#161C38', width: 10, fill: verticalGradient(30, ground, light, dark) },
      { d: hem, fill: '#F3CB6D' },
      { d: door, fill: verticalGradient(214, ground, '#3A2148', '#FFC878') },
      { d: circle(middle, ground - 90, 130), fill: '#FFE3A4', alpha: 0.22 },
      { d: rect(0, ground, width, height), fill: verticalGradient(ground, height, '#7E6A62', '#4C3F56') },
      { d: circle(middle, ground + 54, 190, 40), fill: '#2C2342', alpha: 0.45 },
      { d: circle(middle, ground + 42, 176, 36), fill: '#E9CF98' },
      { d: circle(middle, ground + 42, 156, 28), line: '#B98431', width: 4 },
      banner(cloth, 72, 122, 0.5),
      banner(cloth, width - 72, 122, 0.5),
    ];
  };
