import { barrow } from './barrow';

export const starwell = barrow;
