import SwiftUI
import WebKit
import Capacitor

public struct CapacitorView: UIViewControllerRepresentable {
    public func makeUIViewController(context: Context) -> CAPBridgeViewController {
        AppViewController()
    }

    public func updateUIViewController(_ vc: CAPBridgeViewController, context: Context) {}
}

class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        let messages = webView?.configuration.userContentController
        messages?.removeScriptMessageHandler(forName: "bridge")
        messages?.add(MainFrameMessages(), name: "bridge")
    }
}

/// By itself the bridge also obeys the frames of video and animation providers, which could read the login token.
class MainFrameMessages: NSObject, WKScriptMessageHandler {
    func userContentController(_ userContentController: WKUserContentController, didReceive message: WKScriptMessage) {
        guard message.frameInfo.isMainFrame else { return }
        let bridge = message.webView?.navigationDelegate as? WebViewDelegationHandler
        bridge?.userContentController(userContentController, didReceive: message)
    }
}
