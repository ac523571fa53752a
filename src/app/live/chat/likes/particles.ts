/** A like on its way up. */
export interface Particle {
  x: number;
  y: number;
  emojiImage: HTMLImageElement;
  /** Pixels in a display frame. */
  speed: number;
  angle: number;
  alpha: number;
}

export const PARTICLE_SIZE = 26;

export function createParticle(at: { x: number; y: number }, emojiImage: HTMLImageElement): Particle {
  return { ...at, emojiImage, speed: 1 + 3 * Math.random(), angle: 2 * Math.PI * Math.random(), alpha: 1 };
}

/** Where they are one display frame later; who has faded away is gone. */
export function moved(particles: readonly Particle[]): Particle[] {
  return particles
    .map(one => ({
      ...one,
      x: one.x + 0.5 * Math.sin(one.angle),
      y: one.y - one.speed,
      angle: one.angle + 0.05,
      alpha: one.alpha - 0.007,
    }))
    .filter(({ alpha }) => alpha > 0);
}

export function drawParticles(context: CanvasRenderingContext2D, particles: readonly Particle[]): void {
  context.clearRect(0, 0, context.canvas.width, context.canvas.height);
  for (const { x, y, emojiImage, alpha } of particles) {
    // A picture that failed to load cannot be drawn.
    if (!emojiImage.naturalWidth) continue;
    context.globalAlpha = alpha;
    context.drawImage(emojiImage, x - PARTICLE_SIZE / 2, y - PARTICLE_SIZE / 2, PARTICLE_SIZE, PARTICLE_SIZE);
  }
  context.globalAlpha = 1;
}
