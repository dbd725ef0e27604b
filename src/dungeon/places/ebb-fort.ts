import { circle, fade, rect } from '../../ui/kit/art/drawing';
import { cut } from './layers';
import { HEIGHT, type PlacePainting, SKY, WIDTH } from './place';

/** Stairs that the sea gives back twice a day. */
export const ebbFort: PlacePainting = {
  heart: { x: 484, y: 120, side: 230 },
  drawing: [
    { d: rect(0, -SKY, WIDTH, HEIGHT + SKY), fill: fade(0, 230, '#2F5F86', '#7FB6C4', '#F4DDB4') },
    { d: circle(470, 96, 96), fill: '#FFF3D0', alpha: 0.25 },
    { d: circle(470, 96, 54), fill: '#FFF8E2' },
    ...cut('M0 150Q120 120 250 148T520 140T658 152V430H0Z', 120, ['#5C93A6', '#3F7488'], '#A5D2D4'),
    {
      d: 'M372 206V96H392V84H412V96H440V58H456V44H476V58H492V44H512V58H528V96H556V84H576V96H596V206Z',
      fill: fade(44, 206, '#8A8FA8', '#4D5678'),
      line: '#1C2444',
      width: 6,
    },
    { d: 'M462 206V150Q484 122 506 150V206Z', fill: '#1C2444' },
    { d: 'M404 128v22M428 128v22M540 128v22M564 128v22M474 78v18M494 78v18', line: '#FFE08A', width: 9 },
    { d: 'M440 206L420 244H548L528 206ZM420 244L396 290H572L548 244Z', fill: '#B9B4BE', line: '#1C2444', width: 5 },
    { d: 'M0 186Q150 172 330 188T658 180V430H0Z', fill: fade(176, 300, '#7FD0CC', '#2C7C8E') },
    { d: 'M30 206h90M170 216h70M290 204h60M580 208h60M90 224h110M330 222h90', line: '#E4FBF2', width: 4, alpha: 0.7 },
    { d: 'M290 112q12 -12 22 0q10 -12 22 0M330 86q10 -10 18 0q8 -10 18 0', line: '#FFFFFF', width: 4 },
  ],
};
