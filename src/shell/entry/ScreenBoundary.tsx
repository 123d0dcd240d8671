import { Component, type ReactNode } from 'react';
import { forgetRevived } from '@/core/session/ownWork';
import { AppErrorView } from './AppErrorView';

type Props = {
  children: ReactNode;
  /** Before everything is drawn again. */
  onRetry?: () => void;
  /** For the boundary around the frame: the menu, with the usual way out, is gone too. */
  onSignOut?: () => void;
};

/** Catches what a screen throws while it is drawn; the frame around it stays. */
export class ScreenBoundary extends Component<Props, { error?: Error }> {
  state: { error?: Error } = {};
  private hasRetried = false;

  static getDerivedStateFromError(error: unknown) {
    return { error: error instanceof Error ? error : new Error(String(error)) };
  }

  render() {
    const { error } = this.state;
    const { children, onRetry, onSignOut } = this.props;
    if (!error) return children;

    const retry = async () => {
      onRetry?.();
      if (this.hasRetried) forgetRevived();
      this.hasRetried = true;
      this.setState({ error: undefined });
    };
    return <AppErrorView error={error} retry={retry} onSignOut={onSignOut} />;
  }
}
