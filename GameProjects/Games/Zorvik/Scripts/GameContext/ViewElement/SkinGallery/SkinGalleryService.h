/*
 * Sends the gallery's HTTP requests: a GET for the skins of one type, and two POSTs that put a
 * decoration on or take it off. The POSTs share the fields built by Decoration and differ in their
 * path alone. Each method hands back the task of the HTTP call.
 */
#pragma once
#include "Zorvik/Scripts/GameContext/Service/LobbyService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/IllustrationRecords.h"

namespace Zorvik {

class SkinGalleryService : public LobbyService {
public:
    // "cat" or "card".
    Task<GetIllustrationsResponseData> GetIllustrations(std::string type, CancellationToken token) {
        return Http()->GET<GetIllustrationsResponseData>(Path("illustrations"), {{"type", type}}, token);
    }
    // Skins are among the host app's decorations.
    Task<EmptyHttpRespose> PostDecorationsApply(std::string decorationId, std::string source, std::string subType,
                                                CancellationToken token) {
        return Http()->POST("/api/user/decorations/apply", Decoration(decorationId, source, subType), token);
    }
    Task<EmptyHttpRespose> PostDecorationsUnApply(std::string decorationId, std::string source, std::string subType,
                                                  CancellationToken token) {
        return Http()->POST("/api/user/decorations/unapply", Decoration(decorationId, source, subType), token);
    }

private:
    // The id, source and subType vary; the other fields are fixed. All three are strings, so
    // swapping two still compiles. A sing card worn from the DressUp view has the source "match"
    // and the subType "zorvikCardSing".
    static HttpParams Decoration(const std::string& id, const std::string& source, const std::string& subType) {
        return {{"decorationId", id},
                {"type", "modeSkin"},
                {"subType", subType},
                {"playmode", "zorvik"},
                {"source", source}};
    }
};

} // namespace Zorvik
