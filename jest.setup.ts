// Tests fake the device, the network and the clock, never modules of our own.
jest.mock('@/platform/keyValue');
jest.mock('@/platform/files');
jest.mock('@/platform/http');
