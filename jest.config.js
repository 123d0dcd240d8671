module.exports = {
  preset: 'jest-expo/android',
  setupFilesAfterEnv: ['./jest.setup.ts'],
  roots: ['<rootDir>/src', '<rootDir>/standin'],
  testTimeout: 90_000,
  // What the modules of one file leave behind piles up in a worker: it begins anew before that slows it down.
  workerIdleMemoryLimit: '1GB',
};
