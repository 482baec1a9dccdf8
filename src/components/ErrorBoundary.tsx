import { Component, type ReactNode } from 'react';

interface Props {
  children: ReactNode;
  /** Stands in for children that cannot be rendered; without it there is nothing. */
  fallback?(retry: () => void): ReactNode;
  onError?(retry: () => void): void;
}

/** Keeps a fault in rendering to its own children. React itself writes it to the console. */
export class ErrorBoundary extends Component<Props> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch() {
    this.props.onError?.(this.retry);
  }

  override render() {
    const { children, fallback } = this.props;
    return this.state.hasFailed ? fallback?.(this.retry) : children;
  }

  private retry = () => this.setState({ hasFailed: false });
}
