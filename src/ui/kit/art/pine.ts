import { circle, type Drawing } from './drawing';

const branches = (y: number, width: number, height: number, fill: string) => {
  const [x, mid] = [width * 0.35, y - height * 0.35];
  return {
    d: `M0 ${y - height}Q${x} ${mid} ${width} ${y}Q0 ${y + 13} ${-width} ${y}Q${-x} ${mid} 0 ${y - height}Z`,
    fill,
  };
};

/** Pine, 150 pixels high. Its foot stands at 0, 0. */
export const pine: Drawing = [
  { d: circle(8, 2, 46, 14), fill: '#24503F', alpha: 0.3 },
  { d: 'M0 -18V-1', line: '#6B4730', width: 14 },
  branches(-18, 48, 62, '#245A50'),
  branches(-26, 41, 54, '#32705C'),
  branches(-54, 38, 58, '#2B6455'),
  branches(-61, 32, 50, '#3F8266'),
  branches(-90, 27, 48, '#357560'),
  branches(-96, 21, 41, '#5A9C74'),
];
