import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';

const ink = '#161C38';

/** Positions of the scales' pans in pixels: distance from the middle, and from the upper edge. */
export const PAN_POSITION = { aside: 158, y: 208 } as const;

/** Draws a money changer's scales in balance. */
export const drawScales = (width: number, height: number): Drawing => {
  const middle = width / 2;
  const pan = (x: number): Drawing => [
    { d: `M${x} 70L${x - 74} ${PAN_POSITION.y}M${x} 70L${x + 74} ${PAN_POSITION.y}`, line: ink, width: 6 },
    { d: `M${x} 70L${x - 74} ${PAN_POSITION.y}M${x} 70L${x + 74} ${PAN_POSITION.y}`, line: '#F3CB6D', width: 2.4 },
    {
      d: `M${x - 84} ${PAN_POSITION.y}H${x + 84}Q${x + 70} ${PAN_POSITION.y + 38} ${x} ${PAN_POSITION.y + 38}T${x - 84} ${PAN_POSITION.y}Z`,
      line: ink,
      width: 7,
      fill: verticalGradient(PAN_POSITION.y, PAN_POSITION.y + 38, '#FFE9A6', '#B8741F'),
    },
  ];
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#33305F', '#5A4376', '#9C6C70') },
    ...[190, 120].map((r) => ({ d: circle(middle, 130, r), fill: '#FFDF9E', alpha: 0.16 })),
    { d: rect(0, height - 44, width, 44), fill: verticalGradient(height - 44, height, '#8E5A33', '#5E3620') },
    { d: rect(0, height - 46, width, 8), fill: '#D69A5E' },
    {
      d: `M${middle - 62} ${height - 34}Q${middle} ${height - 84} ${middle + 62} ${height - 34}Z`,
      line: ink,
      width: 7,
      fill: verticalGradient(height - 70, height - 34, '#F3CB6D', '#A8641C'),
    },
    {
      d: rect(middle - 8, 60, 16, height - 110),
      line: ink,
      width: 7,
      fill: verticalGradient(60, height, '#FFE9A6', '#B8741F'),
    },
    { d: `M${middle - PAN_POSITION.aside} 70Q${middle} 34 ${middle + PAN_POSITION.aside} 70`, line: ink, width: 18 },
    {
      d: `M${middle - PAN_POSITION.aside} 70Q${middle} 34 ${middle + PAN_POSITION.aside} 70`,
      line: '#F3CB6D',
      width: 10,
    },
    { d: circle(middle, 50, 15), line: ink, width: 6, fill: '#FFE9A6' },
    ...pan(middle - PAN_POSITION.aside),
    ...pan(middle + PAN_POSITION.aside),
  ];
};
