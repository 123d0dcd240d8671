/**
 * Where everything stands on the sign-in screen. A beam runs across the background picture; the workers sit on its
 * top edge and the card hangs below it, so all sums follow the scale of the background.
 */

const BACKGROUND = { width: 2560, height: 1306, focusX: 1415.68, beamTop: 257.282, beamEnd: 342.172, captionX: 773.12 };
const WORKERS = { width: 1200, height: 495, shareAboveBeam: 0.575 };

export function loginLayout(window: { width: number; height: number }, insetTop: number) {
  const isNarrow = window.width < 640;
  const cardWidth = Math.min(isNarrow ? Number.POSITIVE_INFINITY : 560, window.width - 32);
  const workersWidth = Math.min(isNarrow ? Number.POSITIVE_INFINITY : cardWidth + 60, window.width - 12);
  const workersHeight = (workersWidth * WORKERS.height) / WORKERS.width;
  const aboveBeam = workersHeight * WORKERS.shareAboveBeam;

  // Large enough to cover the screen to both sides of the middle, and to leave the workers room above the beam.
  const scale = Math.max(
    window.height / BACKGROUND.height,
    window.width / 2 / BACKGROUND.focusX,
    window.width / 2 / (BACKGROUND.width - BACKGROUND.focusX),
    (aboveBeam + 16 + insetTop) / BACKGROUND.beamTop,
  );
  const left = window.width / 2 - BACKGROUND.focusX * scale;
  const beamTop = BACKGROUND.beamTop * scale;
  const cardTop = BACKGROUND.beamEnd * scale;
  const beamHeight = cardTop - beamTop;
  const workersTop = beamTop + 2 - aboveBeam;

  return {
    isNarrow,
    background: { left, top: 0, width: BACKGROUND.width * scale, height: BACKGROUND.height * scale },
    workers: {
      left: (window.width - workersWidth) / 2,
      top: workersTop,
      width: workersWidth,
      height: workersHeight,
    },
    card: {
      marginTop: cardTop,
      width: cardWidth,
      paddingTop: Math.max(0, workersTop + workersHeight - cardTop) + 18,
      paddingHorizontal: isNarrow ? 18 : 40,
      paddingBottom: 20,
    },
    /** The company's name on the beam; a phone has no room for it. */
    caption: isNarrow
      ? null
      : {
          left: Math.max(14, left + BACKGROUND.captionX * scale + 26),
          top: beamTop + beamHeight / 2 - 8,
          fontSize: Math.min(14, Math.max(11, 0.24 * beamHeight)),
        },
  };
}
