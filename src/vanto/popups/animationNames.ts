interface Animation {
  name: string;
  reverse: boolean;
}

/**
 * Parses an animation such as "slide right": "slide" is its name, and "right" means that it plays in reverse. "up" and
 * "down" are part of the name. If `isLeaving` is true, the direction is reversed.
 */
export function parseAnimationName(text: string, isLeaving: boolean): Animation {
  const [baseName, direction] = text.split(' ');
  const isVertical = direction === 'up' || direction === 'down';
  const isReverse = ['right', 'out', 'reverse'].includes(direction);
  return { name: isVertical ? baseName + direction : baseName, reverse: isReverse !== isLeaving };
}
