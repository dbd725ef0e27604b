import { barrow } from './barrow';

export const stair = barrow;
