type Reading = string | number | null | undefined;

/**
 * For `saveOver`: a field that the server writes in its own way, such as a typed number. What reads the same is no news.
 *
 *     merge: { price: mergeAs(amountParse) }
 */
export const mergeAs =
  <Read>(read: (value: Read) => Reading) =>
  <Value extends Read>(known: Value[], mine: Value, now: Value) => {
    // As texts, for a slip is neither equal to itself nor the same as an empty field.
    const isNow = (value: Value) => String(read(value)) === String(read(now));
    return { value: isNow(mine) ? now : mine, isClash: ![...known, mine].some(isNow) };
  };
