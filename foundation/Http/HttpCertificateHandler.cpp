/*
 * Picks one of two certificate handlers by the flag; both are created on the first call and then
 * shared by the requests that get them.
 */
#include "foundation/Http/HttpCertificateHandler.h"

namespace AOT::Http {

void HttpCertificateHandler::SetCertificateHandler(WebRequest& request, bool bApiRequest) {
    static const auto alwaysAccept = std::make_shared<AlwaysAcceptCertificateHandler>();
    static const auto custom = std::make_shared<CustomCertificateHandler>();
    if (bApiRequest)
        request.certificateHandler = custom;
    else
        request.certificateHandler = alwaysAccept;
}

} // namespace AOT::Http
