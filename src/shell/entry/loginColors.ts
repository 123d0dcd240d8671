/** The sign-in screen looks the same in the light and the dark theme. */
export const INK = {
  ink: '#1E1D1B',
  muted: '#5C5A55',
  line: '#D3D0C8',
  paper: '#F2F0EA',
  button: '#2B2A28',
  field: '#B9B6AE',
  input: '#FBFAF7',
  screen: '#2f2f31',
  error: '#A3161D',
};
