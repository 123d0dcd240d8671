import { Component, type ReactNode } from 'react';
import { AppErrorView } from './AppErrorView';

/** Catches what a screen throws while it is drawn; the frame around it stays. */
export class ScreenBoundary extends Component<{ children: ReactNode }, { error?: Error }> {
  state: { error?: Error } = {};

  static getDerivedStateFromError(error: unknown) {
    return { error: error instanceof Error ? error : new Error(String(error)) };
  }

  render() {
    const { error } = this.state;
    if (!error) return this.props.children;
    return <AppErrorView error={error} retry={async () => this.setState({ error: undefined })} />;
  }
}
