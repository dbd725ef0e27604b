import { type Drawing, rect, verticalGradient } from './drawing';

const wallGradient = (top: number) => verticalGradient(top, 70, '#F2E6D2', '#B4B3D0');

const tower = (x: number, width: number, height: number, roof: number): Drawing => {
  const [left, right, eaves] = [x - width / 2 - 5, x + width / 2 + 5, -height];
  return [
    { d: rect(x - width / 2, eaves, width, height + 70), fill: wallGradient(eaves) },
    { d: `M${left} ${eaves}L${x} ${eaves - roof}L${right} ${eaves}Z`, fill: '#C9606B' },
    { d: `M${x} ${eaves - roof}L${right} ${eaves}H${x}Z`, fill: '#9C4458' },
    { d: `M${x} ${eaves + 17}v6`, line: '#FFE9A8', width: 6 },
  ];
};

/** Castle, 120×180 pixels. Its gate stands at 0, 0. */
export const castle: Drawing = [
  ...tower(-26, 18, 66, 34),
  ...tower(28, 20, 78, 38),
  { d: rect(-44, -44, 92, 114), fill: wallGradient(-44) },
  ...tower(0, 24, 104, 48),
  ...tower(-46, 20, 52, 30),
  ...tower(50, 20, 50, 30),
  { d: 'M-10 8V-14Q0 -28 10 -14V8Z', fill: '#6F6A94' },
  { d: 'M0 -152V-176L18 -169L0 -162', fill: '#F3CB6D', line: '#F3CB6D', width: 2 },
];
